namespace FleetClient;

/// <summary>What containers tell of panels, by the panel's id; more stands in <see cref="UIEvents"/>.</summary>
public static class PanelEvents
{
    public static readonly EventId<int, UIState> StateChanged = new(EventIdDefine.UI_StateChanged);
}
