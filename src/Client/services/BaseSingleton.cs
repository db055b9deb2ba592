namespace FleetClient;

/// <summary>
/// A class with one instance in the process, made when it is first asked for. Main thread only. The constructor may be
/// non-public.
/// </summary>
public abstract class BaseSingleton<T> where T : BaseSingleton<T>
{
    private static T? instance;

    public static T Instance => instance ??= (T)Activator.CreateInstance(typeof(T), nonPublic: true)!;

    /// <summary>Forgets the instance; the next reader gets a new one.</summary>
    public static void DestroyInstance() => instance = null;

    /// <summary>Clean-up of the instance, which stays ready to be initialised again.</summary>
    public virtual void Destroy()
    {
    }

    public virtual void DestroySingleton()
    {
        Destroy();
        DestroyInstance();
    }
}
