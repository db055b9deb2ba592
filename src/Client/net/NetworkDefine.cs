namespace FleetClient;

/// <summary>Sizes and flags of frames, and the types and states of connections.</summary>
public static class NetworkDefine
{
    /// <summary>Bits of the flag byte. Frames are never encrypted or compressed, so those two bits aren't used.</summary>
    public const byte ENCRYPT_FLAG = 1;
    public const byte COMPRESS_FLAG = 2;
    public const byte CRC_FLAG = 4;

    /// <summary>Size of flag, message id and protocol id.</summary>
    public const int MSG_BODY_FRONT_LENGTH = 9;
    public const int CRC_LENGTH = 2;

    public enum ConnectStateEnum
    {
        None = 0,
        Disconnect = 1,
        Connecting = 2,
        WaitingNextRetryConnect = 3, // unused
        Success = 4,
        Failure = 5,
    }

    /// <summary>Server that a connection leads to. The client itself uses only the game server.</summary>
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

    /// <summary>
    /// Reason for connecting. All values except <see cref="None"/> resume the session of an earlier connection.
    /// </summary>
    public enum ConnectTypeEnum
    {
        None = 0,
        AutoReconnect = 1,
        ManualReconnect = 2,
    }
}
