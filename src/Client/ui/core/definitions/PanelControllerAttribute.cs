namespace FleetClient;

/// <summary>Registers a class as the controller of a panel that is implemented in Lua.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
[FleetEngine.Listed]
public sealed class PanelControllerAttribute(PanelIdEnum panelId) : Attribute
{
    public PanelIdEnum PanelId => panelId;
}
