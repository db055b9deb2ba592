using System.Buffers.Binary;
using System.Text;

namespace Orv;

public static class ByteHelper
{
    /// <summary>
    /// Formats each byte and joins the results. The format "x2" gives two lower-case hexadecimal digits per byte.
    /// </summary>
    public static string ToHex(this byte[] bytes, string format) =>
        string.Concat(bytes.Select(value => value.ToString(format)));

    /// <summary>Formats the bytes as decimal numbers, each followed by a comma.</summary>
    public static string ToNumbers(this byte[] data)
    {
        var text = new StringBuilder(data.Length * 4);
        foreach (var value in data)
        {
            text.Append(value).Append(',');
        }

        return text.ToString();
    }

    public static string ToStr(this byte[] bytes, int index, int count) =>
        Encoding.Default.GetString(bytes, index, count);

    /// <summary>Writes a number at an offset in little-endian order, like the other overloads.</summary>
    public static void WriteTo(this byte[] bytes, int offset, int value) =>
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(offset), value);

    public static void WriteTo(this byte[] bytes, int offset, ushort value) =>
        BinaryPrimitives.WriteUInt16LittleEndian(bytes.AsSpan(offset), value);

    public static void WriteTo(this byte[] bytes, int offset, long value) =>
        BinaryPrimitives.WriteInt64LittleEndian(bytes.AsSpan(offset), value);
}
