using System.Buffers.Binary;
using System.Text;

namespace Orv;

/// <summary>Collects the fields of one Protocol Buffers message. Used by tools; the client only reads tables.</summary>
internal sealed class WireWriter
{
    private readonly MemoryStream bytes = new();

    public ReadOnlySpan<byte> Written => bytes.GetBuffer().AsSpan(0, (int)bytes.Length);

    public void WriteKey(int tag, WireType type) => WriteVarint(new WireKey(tag, type).Value);

    public void WriteVarint(ulong value)
    {
        for (; value >= 0x80; value >>= 7)
        {
            bytes.WriteByte((byte)(value | 0x80));
        }

        bytes.WriteByte((byte)value);
    }

    /// <summary>Writes a whole number. A negative one takes ten bytes, as its 64-bit form does.</summary>
    public void WriteInt32(int value) => WriteVarint((ulong)(long)value);

    public void WriteSingle(float value)
    {
        Span<byte> four = stackalloc byte[4];
        BinaryPrimitives.WriteSingleLittleEndian(four, value);
        bytes.Write(four);
    }

    public void WriteString(string value) => WriteBytes(Encoding.UTF8.GetBytes(value));

    public void WriteBytes(ReadOnlySpan<byte> value)
    {
        WriteVarint((ulong)value.Length);
        bytes.Write(value);
    }
}
