namespace FleetClient;

/// <summary>Panel events, with the panel id as the first argument. See also <see cref="UIEvents"/>.</summary>
public static class PanelEvents
{
    public static readonly EventId<int, UIState> StateChanged = new(EventIdDefine.UI_StateChanged);
}
