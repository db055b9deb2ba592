namespace FleetClient;

/// <summary>Base class of controllers with a single instance.</summary>
public abstract class BaseCtrlSingleton<T> : BaseCtrl where T : BaseCtrlSingleton<T>, new()
{
    /// <summary>The single instance. Null before the first request and after Destroy.</summary>
    public static T? Instance { get; private set; }

    public static T CreateInstance() => Instance ??= new T();

    public override void Destroy()
    {
        base.Destroy();
        Instance = null;
    }
}
