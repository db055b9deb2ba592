namespace FleetClient;

/// <summary>
/// Makes a class the panel of an id; ids without one belong to the scripts. The class derives from
/// <see cref="BasePanelSingleton{T}"/>, its controller from <see cref="BaseCtrlSingleton{T}"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
[FleetEngine.Listed]
public sealed class NativePanelAttribute(PanelIdEnum panelId, Type? controller = null) : Attribute
{
    public PanelIdEnum PanelId => panelId;

    public Type? Controller => controller;
}
