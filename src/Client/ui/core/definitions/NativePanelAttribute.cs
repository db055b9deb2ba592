namespace FleetClient;

/// <summary>
/// Registers a class as the implementation of a panel id. Panel ids without such a class are implemented in Lua. The
/// class must derive from <see cref="BasePanelSingleton{T}"/>, its controller from <see cref="BaseCtrlSingleton{T}"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
[FleetEngine.Listed]
public sealed class NativePanelAttribute(PanelIdEnum panelId, Type? controller = null) : Attribute
{
    public PanelIdEnum PanelId => panelId;

    public Type? Controller => controller;
}
