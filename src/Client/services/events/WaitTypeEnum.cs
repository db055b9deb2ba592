namespace FleetClient;

/// <summary>Reasons for the waiting indicator. Argument of <see cref="EventIdDefine.WaitType_Change"/>.</summary>
public enum WaitTypeEnum
{
    None = 0,

    /// <summary>A request is waiting for its reply.</summary>
    WeekNet = 1,
    HttpRequest = 2,
    LoadUIRes = 3,

    /// <summary>The client is reconnecting while the device is online.</summary>
    ReconnectNet = 4,
    ReconnectNoNet = 5,
}
