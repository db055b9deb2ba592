using System.Buffers.Binary;

namespace FleetClient;

internal enum KcpCommand : byte
{
    Push = 81,
    Acknowledge = 82,
    RequestWindow = 83,
    ReportWindow = 84,
}

/// <summary>Header of a KCP segment: 24 bytes, little-endian. A datagram may contain several segments.</summary>
internal readonly record struct KcpHeader
{
    public const int Size = 24;

    public uint ConversationId { get; init; }

    public KcpCommand Command { get; init; }

    /// <summary>Number of segments of the same message that follow this one. 0 marks the last.</summary>
    public byte RemainingSegments { get; init; }

    /// <summary>Free space in the sender's receive window, in segments.</summary>
    public ushort Window { get; init; }

    /// <summary>
    /// Time in milliseconds at which the segment was sent. An acknowledgement repeats the time of the acknowledged segment.
    /// </summary>
    public uint Time { get; init; }

    public uint Number { get; init; }

    /// <summary>Lowest segment number that the sender hasn't received yet. Acknowledges all segments before it.</summary>
    public uint Missing { get; init; }

    public int Length { get; init; }

    public static KcpHeader Read(ReadOnlySpan<byte> source) => new()
    {
        ConversationId = BinaryPrimitives.ReadUInt32LittleEndian(source),
        Command = (KcpCommand)source[4],
        RemainingSegments = source[5],
        Window = BinaryPrimitives.ReadUInt16LittleEndian(source[6..]),
        Time = BinaryPrimitives.ReadUInt32LittleEndian(source[8..]),
        Number = BinaryPrimitives.ReadUInt32LittleEndian(source[12..]),
        Missing = BinaryPrimitives.ReadUInt32LittleEndian(source[16..]),
        Length = BinaryPrimitives.ReadInt32LittleEndian(source[20..]),
    };

    public void Write(Span<byte> target)
    {
        BinaryPrimitives.WriteUInt32LittleEndian(target, ConversationId);
        target[4] = (byte)Command;
        target[5] = RemainingSegments;
        BinaryPrimitives.WriteUInt16LittleEndian(target[6..], Window);
        BinaryPrimitives.WriteUInt32LittleEndian(target[8..], Time);
        BinaryPrimitives.WriteUInt32LittleEndian(target[12..], Number);
        BinaryPrimitives.WriteUInt32LittleEndian(target[16..], Missing);
        BinaryPrimitives.WriteInt32LittleEndian(target[20..], Length);
    }
}
