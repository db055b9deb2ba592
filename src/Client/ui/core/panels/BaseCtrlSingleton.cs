namespace FleetClient;

/// <summary>A controller class with one live instance.</summary>
public abstract class BaseCtrlSingleton<T> : BaseCtrl where T : BaseCtrlSingleton<T>, new()
{
    /// <summary>None before it is first asked for and after its end.</summary>
    public static T? Instance { get; private set; }

    public static T CreateInstance() => Instance ??= new T();

    public override void Destroy()
    {
        base.Destroy();
        Instance = null;
    }
}
