namespace FleetClient;

/// <summary>Reads big-endian integers and bytes one after another, or, made without an array, collects bytes.</summary>
public sealed class ByteBuffer(byte[]? data = null)
{
    private readonly MemoryStream written = new();
    private int position;

    /// <summary>The next four bytes; an argument error when fewer are left.</summary>
    public int ReadInt()
    {
        var value = EndianConverter.Instance.ByteToInt32(data!, position);
        position += 4;
        return value;
    }

    /// <summary>The next n bytes, or what is left of them.</summary>
    public byte[] ReadBytesByLength(int n)
    {
        var bytes = data.AsSpan(position);
        bytes = bytes[..Math.Min(n, bytes.Length)];
        position += bytes.Length;
        return bytes.ToArray();
    }

    public void WriteBytes(byte[] bytes) => written.Write(bytes);

    public byte[] ToBytes() => written.ToArray();

    public void Close() => written.Close();
}
