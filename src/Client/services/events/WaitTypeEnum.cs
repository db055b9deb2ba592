namespace FleetClient;

/// <summary>Why the player is shown a waiting sign. Goes with <see cref="EventIdDefine.WaitType_Change"/>.</summary>
public enum WaitTypeEnum
{
    None = 0,

    /// <summary>A request has no reply yet.</summary>
    WeekNet = 1,
    HttpRequest = 2,
    LoadUIRes = 3,

    /// <summary>The connection is lost, though the device is online.</summary>
    ReconnectNet = 4,
    ReconnectNoNet = 5,
}
