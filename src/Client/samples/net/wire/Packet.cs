namespace Orv;

/// <summary>
/// Where things stand in a message on its way out: 8 bytes for the actor, 2 for the opcode, then the body. Every number
/// of this network is little-endian, unlike those of the game's own line.
/// </summary>
public sealed class Packet
{
    public const int MinPacketSize = 2;
    public const int ActorIdIndex = 0;
    public const int ActorIdLength = 8;
    public const int OpcodeIndex = 8;
    public const int OpcodeLength = 2;
    public const int MessageIndex = 10;

    /// <summary>Where the opcode stands in a packet that came in from outside.</summary>
    public const int KcpOpcodeIndex = 0;

    public ushort Opcode { get; set; }

    public long ActorId { get; set; }

    public MemoryStream? MemoryStream { get; set; }
}
