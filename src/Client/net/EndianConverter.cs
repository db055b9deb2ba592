namespace FleetClient;

/// <summary>Converts integers to and from big-endian bytes.</summary>
public sealed class EndianConverter : BaseSingleton<EndianConverter>
{
    private EndianConverter()
    {
    }

    public byte[] GetBytes(int value) => GetBytes(value, 4);

    /// <summary>Returns the lowest <paramref name="bytes"/> bytes of a value, most significant first.</summary>
    public byte[] GetBytes(long value, int bytes)
    {
        var result = new byte[bytes];
        BytesCopy(value, bytes, result, 0);
        return result;
    }

    public void BytesCopy(long value, int bytes, byte[] buffer, int index)
    {
        if (buffer == null)
        {
            throw new ArgumentNullException(nameof(buffer), "buffer can not be null");
        }

        if (buffer.Length < index + bytes)
        {
            throw new ArgumentOutOfRangeException(nameof(buffer), "buffer not big enough");
        }

        for (var i = index + bytes - 1; i >= index; i--)
        {
            buffer[i] = (byte)value;
            value >>= 8;
        }
    }

    /// <summary>Reads n bytes as an unsigned number.</summary>
    public long FromBytes(byte[] value, int startIndex, int n)
    {
        var result = 0L;
        for (var i = startIndex; i < startIndex + n; i++)
        {
            result = result << 8 | value[i];
        }

        return result;
    }

    public long CheckeFromBytes(byte[] value, int startIndex, int n)
    {
        CheckByteArgument(value, startIndex, n);
        return FromBytes(value, startIndex, n);
    }

    /// <summary>Reads four bytes as a signed number.</summary>
    public int ByteToInt32(byte[] value, int startIndex) => (int)CheckeFromBytes(value, startIndex, 4);

    public void CheckByteArgument(byte[] value, int startIndex, int n)
    {
        if (value == null)
        {
            throw new ArgumentNullException(nameof(value), "value is null");
        }

        if (startIndex < 0 || startIndex > value.Length - n)
        {
            throw new ArgumentOutOfRangeException(nameof(startIndex), "startIndex outside");
        }
    }
}
