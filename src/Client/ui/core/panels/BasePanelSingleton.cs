using System.Reflection;

namespace FleetClient;

/// <summary>A panel class with one live instance: the panel that is open.</summary>
public abstract class BasePanelSingleton<T>(PanelContainer panelContainer) : BasePanel(panelContainer)
    where T : BasePanelSingleton<T>
{
    /// <summary>None while the panel is closed.</summary>
    public static T? Instance { get; private set; }

    /// <summary>The live instance; else a new one in this container.</summary>
    public static T CreateInstance(PanelContainer panelContainer) => Instance ??= (T)Activator.CreateInstance(
        typeof(T), BindingFlags.Instance | BindingFlags.Public | BindingFlags.DoNotWrapExceptions, null,
        [panelContainer], null)!;

    public override void Destroy()
    {
        base.Destroy();
        Instance = null;
    }
}
