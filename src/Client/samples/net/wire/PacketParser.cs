using System.Buffers.Binary;

namespace Orv;

/// <summary>
/// Splits the received bytes of a channel into packets. Throws if a packet size is invalid, because the rest can't be parsed
/// then.
/// </summary>
public sealed class PacketParser(CircularBuffer buffer, AService service)
{
    public const int InnerPacketSizeLength = 4;
    public const int OuterPacketSizeLength = 2;

    /// <summary>Maximum size of a packet between servers.</summary>
    internal const int MaxInnerSize = ushort.MaxValue * 16;

    private readonly byte[] sizeBuffer = new byte[8];

    private int packetSize;
    private ParserState state = ParserState.PacketSize;

    /// <summary>The last complete packet without its size prefix. The stream's position is at the body.</summary>
    public MemoryStream? MemoryStream { get; private set; }

    private bool IsInner => service.ServiceType == ServiceType.Inner;

    /// <summary>
    /// Returns true if another packet is complete. Otherwise the next call continues where this one stopped.
    /// </summary>
    public bool Parse()
    {
        if (state == ParserState.PacketSize)
        {
            var length = IsInner ? InnerPacketSizeLength : OuterPacketSizeLength;
            if (buffer.Length < length)
            {
                return false;
            }

            buffer.ReadExactly(sizeBuffer, 0, length);
            packetSize = IsInner
                ? BinaryPrimitives.ReadInt32LittleEndian(sizeBuffer)
                : BinaryPrimitives.ReadUInt16LittleEndian(sizeBuffer);
            if (packetSize < Packet.MinPacketSize || packetSize > MaxInnerSize)
            {
                throw new InvalidDataException($"recv packet size error, 可能是外网探测端口: {packetSize}");
            }

            state = ParserState.PacketBody;
        }

        if (buffer.Length < packetSize)
        {
            return false;
        }

        MemoryStream = new MemoryStream(packetSize);
        buffer.Read(MemoryStream, packetSize);
        MemoryStream.Position = IsInner ? Packet.MessageIndex : Packet.OpcodeLength;
        state = ParserState.PacketSize;
        return true;
    }
}
