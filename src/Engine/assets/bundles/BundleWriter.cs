using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace FleetEngine;

/// <summary>
/// Writes files into a bundle. The output is deterministic: it doesn't depend on the order in which files are added.
/// Files are compressed if that saves at least 10 %.
/// </summary>
public sealed class BundleWriter
{
    private readonly SortedDictionary<string, (byte[] Stored, int Length)> files = new(StringComparer.Ordinal);

    /// <exception cref="ArgumentException">The path is not safe, or was already added.</exception>
    public void Add(string path, byte[] content)
    {
        if (!ContentName.IsSafe(path))
        {
            throw new ArgumentException($"'{path}' is not a valid asset path.", nameof(path));
        }

        files.Add(path, (Pack(content), content.Length));
    }

    public void Write(Stream stream)
    {
        var list = new MemoryStream();
        var writer = new BinaryWriter(list, Encoding.UTF8);
        var place = 0L;
        foreach (var (path, (stored, length)) in files)
        {
            writer.Write(path);
            writer.Write(place);
            writer.Write(stored.Length);
            writer.Write(length);
            writer.Write(BundleFormat.Checksum(stored));
            place += stored.Length;
        }

        var header = new byte[BundleFormat.HeaderLength];
        BundleFormat.Magic.CopyTo(header);
        BinaryPrimitives.WriteInt32LittleEndian(header.AsSpan(4), BundleFormat.Version);
        BinaryPrimitives.WriteInt64LittleEndian(header.AsSpan(8), header.Length + list.Length + place);
        BinaryPrimitives.WriteInt32LittleEndian(header.AsSpan(16), (int)list.Length);
        BinaryPrimitives.WriteInt32LittleEndian(header.AsSpan(20), files.Count);
        BinaryPrimitives.WriteUInt32LittleEndian(header.AsSpan(24), BundleFormat.Checksum(list.ToArray()));
        BinaryPrimitives.WriteUInt32LittleEndian(header.AsSpan(28), BundleFormat.Checksum(header.AsSpan(0, 28)));

        stream.Write(header);
        list.WriteTo(stream);
        foreach (var (stored, _) in files.Values)
        {
            stream.Write(stored);
        }
    }

    public byte[] ToArray()
    {
        var stream = new MemoryStream();
        Write(stream);
        return stream.ToArray();
    }

    private static byte[] Pack(byte[] content)
    {
        var packed = new MemoryStream();
        using (var deflate = new DeflateStream(packed, CompressionLevel.Optimal, leaveOpen: true))
        {
            deflate.Write(content);
        }

        return packed.Length < content.Length * 0.9 ? packed.ToArray() : content;
    }
}
