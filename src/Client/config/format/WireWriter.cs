using System.Buffers.Binary;
using System.Text;

namespace Orv;

/// <summary>Writes the fields of a Protocol Buffers message. Used only by tools; the client only reads tables.</summary>
internal sealed class WireWriter
{
    private readonly MemoryStream buffer = new();

    public ReadOnlySpan<byte> WrittenBytes => buffer.GetBuffer().AsSpan(0, (int)buffer.Length);

    public void WriteKey(int tag, WireType type) => WriteVarint(new WireKey(tag, type).Value);

    public void WriteVarint(ulong value)
    {
        for (; value >= 0x80; value >>= 7)
        {
            buffer.WriteByte((byte)(value | 0x80));
        }

        buffer.WriteByte((byte)value);
    }

    /// <summary>Writes an integer. Negative values take ten bytes, because they are extended to 64 bits.</summary>
    public void WriteInt32(int value) => WriteVarint((ulong)(long)value);

    public void WriteSingle(float value)
    {
        Span<byte> valueBytes = stackalloc byte[4];
        BinaryPrimitives.WriteSingleLittleEndian(valueBytes, value);
        buffer.Write(valueBytes);
    }

    public void WriteString(string value) => WriteBytes(Encoding.UTF8.GetBytes(value));

    public void WriteBytes(ReadOnlySpan<byte> value)
    {
        WriteVarint((ulong)value.Length);
        buffer.Write(value);
    }
}
