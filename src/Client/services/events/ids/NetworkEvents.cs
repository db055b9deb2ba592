namespace FleetClient;

/// <summary>Events of the connection to the game server.</summary>
public static class NetworkEvents
{
    public static readonly EventId<NetMsg> MessageReceived = new(EventIdDefine.Network_Receive);
    public static readonly EventId ShowError = new(EventIdDefine.Network_ShowErrorMsgBox);
    public static readonly EventId ConnectFailed = new(EventIdDefine.Network_ConnectFail);
    public static readonly EventId Disconnect = new(EventIdDefine.Network_Disconnect);
    public static readonly EventId DisconnectPermanently = new(EventIdDefine.Network_DisconnectAndNotReconnect);
    public static readonly EventId ConnectStateChanged = new(EventIdDefine.SubThread_Network_Connect_State_Change);

    /// <summary>
    /// Raised for received bytes: the buffer and the number of valid bytes in it. Raised only by tests of the
    /// network harness.
    /// </summary>
    public static readonly EventId<byte[], int> BytesReceived = new(EventIdDefine.Network_Record_Byte);
    public static readonly EventId<int> NetDelayChanged = new(EventIdDefine.Network_RefreshNetDelay);
    public static readonly EventId<NetMsg> ReplyTimedOut = new(EventIdDefine.Network_WeekNetWaiting_TimeOut);
    public static readonly EventId NoPendingRequests = new(EventIdDefine.WeekNet_IsNotWaitingNetMsg);
    public static readonly EventId<bool> StartHeartBeat = new(EventIdDefine.Network_HeartBeat_Start);
    public static readonly EventId<WaitTypeEnum, bool> ShowWaiting = new(EventIdDefine.WaitType_Change);
    public static readonly EventId ClearWaiting = new(EventIdDefine.WaitType_Clear);
}
