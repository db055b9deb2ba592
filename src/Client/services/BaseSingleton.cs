namespace FleetClient;

/// <summary>
/// Singleton base class: the instance is created on first access. Main thread only. The constructor may be non-public.
/// </summary>
public abstract class BaseSingleton<T> where T : BaseSingleton<T>
{
    private static T? instance;

    public static T Instance => instance ??= (T)Activator.CreateInstance(typeof(T), nonPublic: true)!;

    /// <summary>Removes the instance, so that the next access creates a new one.</summary>
    public static void DestroyInstance() => instance = null;

    /// <summary>Cleans up the instance, which can be initialised again.</summary>
    public virtual void Destroy()
    {
    }

    public virtual void DestroySingleton()
    {
        Destroy();
        DestroyInstance();
    }
}
