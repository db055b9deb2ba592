using System.Buffers.Binary;

namespace FleetClient;

/// <summary>
/// Network frame: flag, message id, protocol id, body and checksum, all big-endian. On TCP, a length field precedes it. A
/// frame that was read points into the source buffer, without copying.
/// </summary>
public readonly ref struct Frame
{
    private const int OverheadLength = NetworkDefine.MSG_BODY_FRONT_LENGTH + NetworkDefine.CRC_LENGTH;
    private const int LengthFieldSize = 4;

    private readonly ReadOnlySpan<byte> bytes;

    private Frame(ReadOnlySpan<byte> bytes) => this.bytes = bytes;

    public int MsgId => BinaryPrimitives.ReadInt32BigEndian(bytes[1..]);

    public int ProtoId => BinaryPrimitives.ReadInt32BigEndian(bytes[5..]);

    public ReadOnlySpan<byte> Body => bytes[NetworkDefine.MSG_BODY_FRONT_LENGTH..^NetworkDefine.CRC_LENGTH];

    /// <summary>True if the checksum matches. Check this before using anything else of the frame.</summary>
    public bool HasValidChecksum => CrcUtil.VerifyCRC16(bytes);

    /// <summary>
    /// Reads a frame from a whole KCP message, or from TCP data without the length field. Returns false if there are too
    /// few bytes.
    /// </summary>
    public static bool TryRead(ReadOnlySpan<byte> bytes, out Frame frame)
    {
        frame = new Frame(bytes);
        return bytes.Length >= OverheadLength;
    }

    /// <summary>Builds a frame for TCP, including the length field.</summary>
    public static byte[] CreateForTcp(int msgId, int protoId, ReadOnlySpan<byte> body)
    {
        var bytes = new byte[LengthFieldSize + OverheadLength + body.Length];
        BinaryPrimitives.WriteInt32BigEndian(bytes, OverheadLength + body.Length);
        Write(bytes.AsSpan(LengthFieldSize), flag: 0, msgId, protoId, body);
        return bytes;
    }

    /// <summary>Builds a frame for KCP. Needs no length field, because KCP preserves message boundaries.</summary>
    public static byte[] CreateForKcp(int protoId, ReadOnlySpan<byte> body)
    {
        var bytes = new byte[OverheadLength + body.Length];
        Write(bytes, NetworkDefine.CRC_FLAG, msgId: 0, protoId, body);
        return bytes;
    }

    private static void Write(Span<byte> target, byte flag, int msgId, int protoId, ReadOnlySpan<byte> body)
    {
        target[0] = flag;
        BinaryPrimitives.WriteInt32BigEndian(target[1..], msgId);
        BinaryPrimitives.WriteInt32BigEndian(target[5..], protoId);
        body.CopyTo(target[NetworkDefine.MSG_BODY_FRONT_LENGTH..]);
        var checksum = target[^NetworkDefine.CRC_LENGTH..];
        BinaryPrimitives.WriteUInt16BigEndian(checksum, CrcUtil.Compute(target[..^NetworkDefine.CRC_LENGTH]));
    }
}
