namespace FleetClient;

/// <summary>The measures of a frame.</summary>
public static class NetworkDefine
{
    /// <summary>Bits of the flag byte. No frame is ever encrypted or compressed.</summary>
    public const byte ENCRYPT_FLAG = 1;
    public const byte COMPRESS_FLAG = 2;
    public const byte CRC_FLAG = 4;

    /// <summary>Flag, message id and protocol id.</summary>
    public const int MSG_BODY_FRONT_LENGTH = 9;
    public const int CRC_LENGTH = 2;
}
