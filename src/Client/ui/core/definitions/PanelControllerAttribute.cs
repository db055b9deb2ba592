namespace FleetClient;

/// <summary>Makes a class the controller of a panel that belongs to the scripts.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
[FleetEngine.Listed]
public sealed class PanelControllerAttribute(PanelIdEnum panelId) : Attribute
{
    public PanelIdEnum PanelId => panelId;
}
