/*
 * Collects files in memory, compressed where worthwhile, and writes them as a bundle that
 * BundleFile can read. Add does the compression; WriteBundle then builds the file list, derives
 * the header from it and writes header, list and contents. The field order must match
 * BundleFile.ReadFileList.
 */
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
    /// <summary>
    /// Stored is the caller's own array if compression didn't pay, so it must not change before
    /// writing. Equal lengths mark a file as uncompressed.
    /// </summary>
    private readonly SortedDictionary<string, (byte[] Stored, int Length)> files = new(StringComparer.Ordinal);

    /// <exception cref="ArgumentException">The path is not safe, or was already added.</exception>
    public void Add(string path, byte[] content)
    {
        if (!ContentName.IsSafe(path))
        {
            throw new ArgumentException($"'{path}' is not a valid asset path.", nameof(path));
        }

        files.Add(path, (Compress(content), content.Length));
    }

    public void WriteBundle(Stream stream)
    {
        var fileList = new MemoryStream();
        var writer = new BinaryWriter(fileList, Encoding.UTF8);
        // Counted from the first content byte, because the list's length isn't known yet. Files of
        // 100 and 40 stored bytes get offsets 0 and 100.
        var offset = 0L;
        foreach (var (path, (stored, length)) in files)
        {
            writer.Write(path);
            writer.Write(offset);
            writer.Write(stored.Length);
            writer.Write(length);
            writer.Write(BundleFormat.ComputeChecksum(stored));
            offset += stored.Length;
        }

        var header = new byte[BundleFormat.HeaderLength];
        BundleFormat.Magic.CopyTo(header);
        BinaryPrimitives.WriteInt32LittleEndian(header.AsSpan(4), BundleFormat.Version);
        BinaryPrimitives.WriteInt64LittleEndian(header.AsSpan(8), header.Length + fileList.Length + offset);
        BinaryPrimitives.WriteInt32LittleEndian(header.AsSpan(16), (int)fileList.Length);
        BinaryPrimitives.WriteInt32LittleEndian(header.AsSpan(20), files.Count);
        BinaryPrimitives.WriteUInt32LittleEndian(header.AsSpan(24), BundleFormat.ComputeChecksum(fileList.ToArray()));
        // Must come last, because it covers all the fields above.
        BinaryPrimitives.WriteUInt32LittleEndian(header.AsSpan(28), BundleFormat.ComputeChecksum(header.AsSpan(0, 28)));

        stream.Write(header);
        fileList.WriteTo(stream);
        // Same sorted order as in the list, on which the offsets depend.
        foreach (var (stored, _) in files.Values)
        {
            stream.Write(stored);
        }
    }

    public byte[] ToArray()
    {
        var stream = new MemoryStream();
        WriteBundle(stream);
        return stream.ToArray();
    }

    private static byte[] Compress(byte[] content)
    {
        var compressed = new MemoryStream();
        // Disposing the deflate stream writes its last block, so the length is complete only after
        // this.
        using (var deflate = new DeflateStream(compressed, CompressionLevel.Optimal, leaveOpen: true))
        {
            deflate.Write(content);
        }

        // Of 1000 bytes, 899 compressed are kept but 900 are not. Empty content stays
        // uncompressed, since 0 is not below 0.
        return compressed.Length < content.Length * 0.9 ? compressed.ToArray() : content;
    }
}
