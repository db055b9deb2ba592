namespace FleetClient;

/// <summary>Events used by all parts of the client.</summary>
public static class CommonEvents
{
    public static readonly EventId<TopPopupInfo> ShowTopPopup = new(EventIdDefine.Common_ShowTopPopup);
    public static readonly EventId<bool> Paused = new(EventIdDefine.Comon_App_Pause);
    public static readonly EventId<PB.S2CResult> ServerResult = new(EventIdDefine.Comon_S2CResult);
}
