namespace FleetClient;

/// <summary>How patient the network client is; seconds of real time unless a name says count.</summary>
public static class NetworkDefaultData
{
    public static float m_connect_ConnectTimeOutAdd { get; set; } = 5f;

    public static float HeartbeatInterval { get; set; } = 10f;

    /// <summary>How long a heartbeat may stay unanswered.</summary>
    public static float HeartbeatTimeOutTV { get; set; } = 8f;

    public static int m_resendCountMax { get; set; } = 3;

    public static int m_protoReconnectCountMax { get; set; } = 3;

    /// <summary>How long a request waits for its reply before it is sent again.</summary>
    public static float m_weekNet_WeekNetWaitingBackTimeOutAdd { get; set; } = 4f;
}
