using System.Reflection;

namespace FleetClient;

/// <summary>Base class of panels that can be open only once.</summary>
public abstract class BasePanelSingleton<T>(PanelContainer panelContainer) : BasePanel(panelContainer)
    where T : BasePanelSingleton<T>
{
    /// <summary>The open panel. Null while it is closed.</summary>
    public static T? Instance { get; private set; }

    /// <summary>Returns the open instance, or creates one in this container.</summary>
    public static T CreateInstance(PanelContainer panelContainer) => Instance ??= (T)Activator.CreateInstance(
        typeof(T), BindingFlags.Instance | BindingFlags.Public | BindingFlags.DoNotWrapExceptions, null,
        [panelContainer], null)!;

    public override void Destroy()
    {
        base.Destroy();
        Instance = null;
    }
}
