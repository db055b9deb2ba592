namespace Orv;

/// <summary>
/// Layout of an outgoing message: 8 bytes actor id, 2 bytes opcode, then the body. This network layer is little-endian,
/// unlike the game server's connection.
/// </summary>
public sealed class Packet
{
    public const int MinPacketSize = 2;
    public const int ActorIdIndex = 0;
    public const int ActorIdLength = 8;
    public const int OpcodeIndex = 8;
    public const int OpcodeLength = 2;
    public const int MessageIndex = 10;

    /// <summary>Position of the opcode in a packet received from a client or gate server.</summary>
    public const int KcpOpcodeIndex = 0;

    public ushort Opcode { get; set; }

    public long ActorId { get; set; }

    public MemoryStream? MemoryStream { get; set; }
}
