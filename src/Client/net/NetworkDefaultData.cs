namespace FleetClient;

/// <summary>Timeouts and retry limits of the network client. Times are in seconds of real time.</summary>
public static class NetworkDefaultData
{
    public static float m_connect_ConnectTimeOutAdd { get; set; } = 5f;

    public static float HeartbeatInterval { get; set; } = 10f;

    /// <summary>Time after which the connection counts as lost if a heartbeat gets no reply.</summary>
    public static float HeartbeatTimeOutTV { get; set; } = 8f;

    public static int m_resendCountMax { get; set; } = 3;

    public static int m_protoReconnectCountMax { get; set; } = 3;

    /// <summary>Time after which a request is resent if it gets no reply.</summary>
    public static float m_weekNet_WeekNetWaitingBackTimeOutAdd { get; set; } = 4f;
}
