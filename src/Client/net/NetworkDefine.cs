namespace FleetClient;

/// <summary>The measures of a frame, and the kinds and states of a connection.</summary>
public static class NetworkDefine
{
    /// <summary>Bits of the flag byte. No frame is ever encrypted or compressed.</summary>
    public const byte ENCRYPT_FLAG = 1;
    public const byte COMPRESS_FLAG = 2;
    public const byte CRC_FLAG = 4;

    /// <summary>Flag, message id and protocol id.</summary>
    public const int MSG_BODY_FRONT_LENGTH = 9;
    public const int CRC_LENGTH = 2;

    public enum ConnectStateEnum
    {
        None = 0,
        Disconnect = 1,
        Connecting = 2,
        WaitingNextRetryConnect = 3, // never entered
        Success = 4,
        Failure = 5,
    }

    /// <summary>What is connected to. The client itself only uses the game server.</summary>
    public enum ConnectServerTypeEnum
    {
        None = 0,
        LoginServer = 1,
        GameServer = 2,
        Login = 3,
        BeforeLogin = Login,
        LoginOther = 4,
        Other1 = 101,
        Other2 = 102,
        Other3 = 103,
        Other4 = 104,
        Other5 = 105,
    }

    /// <summary>Anything but <see cref="None"/> takes up the session of an earlier connection.</summary>
    public enum ConnectTypeEnum
    {
        None = 0,
        AutoReconnect = 1,
        ManualReconnect = 2,
    }
}
