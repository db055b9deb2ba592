namespace FleetClient;

/// <summary>
/// Reads big-endian integers and bytes from an array. Created without an array, it collects written bytes instead.
/// </summary>
public sealed class ByteBuffer(byte[]? data = null)
{
    private readonly MemoryStream writeBuffer = new();
    private int position;

    /// <summary>Reads the next four bytes as an integer. Throws an argument exception if fewer are left.</summary>
    public int ReadInt()
    {
        var value = EndianConverter.Instance.ByteToInt32(data!, position);
        position += 4;
        return value;
    }

    /// <summary>Reads the next n bytes, or fewer at the end of the array.</summary>
    public byte[] ReadBytesByLength(int n)
    {
        var bytes = data.AsSpan(position);
        bytes = bytes[..Math.Min(n, bytes.Length)];
        position += bytes.Length;
        return bytes.ToArray();
    }

    public void WriteBytes(byte[] bytes) => writeBuffer.Write(bytes);

    public byte[] ToBytes() => writeBuffer.ToArray();

    public void Close() => writeBuffer.Close();
}
