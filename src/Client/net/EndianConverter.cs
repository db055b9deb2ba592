/*
 * Turns numbers into bytes and back, with the most significant byte first. The GetBytes overloads
 * allocate an array and let BytesCopy fill it, while ByteToInt32 reads through CheckeFromBytes,
 * which checks the range before FromBytes combines the bytes. It holds no state of its own between
 * calls.
 */
namespace FleetClient;

/// <summary>Converts integers to and from big-endian bytes.</summary>
public sealed class EndianConverter : BaseSingleton<EndianConverter>
{
    private EndianConverter()
    {
    }

    public byte[] GetBytes(int value) => GetBytes(value, 4);

    /// <summary>Returns the lowest <paramref name="byteCount"/> bytes of a value, most significant first.</summary>
    public byte[] GetBytes(long value, int byteCount)
    {
        var result = new byte[byteCount];
        BytesCopy(value, byteCount, result, 0);
        return result;
    }

    public void BytesCopy(long value, int byteCount, byte[] buffer, int index)
    {
        if (buffer == null)
        {
            throw new ArgumentNullException(nameof(buffer), "buffer can not be null");
        }

        if (buffer.Length < index + byteCount)
        {
            throw new ArgumentOutOfRangeException(nameof(buffer), "buffer not big enough");
        }

        // Fills from the last byte backwards, taking the lowest eight bits each time. For example,
        // 258 in four bytes becomes 0, 0, 1, 2. Higher bits that don't fit are dropped.
        for (var i = index + byteCount - 1; i >= index; i--)
        {
            buffer[i] = (byte)value;
            value >>= 8;
        }
    }

    /// <summary>Reads n bytes as an unsigned number.</summary>
    public long FromBytes(byte[] bytes, int startIndex, int n)
    {
        var result = 0L;
        for (var i = startIndex; i < startIndex + n; i++)
        {
            // Each step moves the earlier bytes up by eight bits: 1, 2 gives 1, then 256 + 2 =
            // 258.
            result = result << 8 | bytes[i];
        }

        return result;
    }

    public long CheckeFromBytes(byte[] bytes, int startIndex, int n)
    {
        CheckByteArgument(bytes, startIndex, n);
        return FromBytes(bytes, startIndex, n);
    }

    /// <summary>Reads four bytes as a signed number.</summary>
    public int ByteToInt32(byte[] bytes, int startIndex) => (int)CheckeFromBytes(bytes, startIndex, 4);

    public void CheckByteArgument(byte[] bytes, int startIndex, int n)
    {
        if (bytes == null)
        {
            throw new ArgumentNullException(nameof(bytes), "value is null");
        }

        // With ten bytes and n = 4, the last valid start is 6. If n exceeds the array's length, no
        // start passes.
        if (startIndex < 0 || startIndex > bytes.Length - n)
        {
            throw new ArgumentOutOfRangeException(nameof(startIndex), "startIndex outside");
        }
    }
}
