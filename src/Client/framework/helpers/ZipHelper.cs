using System.IO.Compression;

namespace Orv;

/// <summary>Unpacks recorded battles and packs bytes. Damaged input fails with the platform's errors.</summary>
public static partial class ZipHelper
{
    /// <summary>The content of a zip archive's first entry; none when the archive is empty.</summary>
    public static byte[]? UnzipBytes(byte[] bytes)
    {
        using var archive = new ZipArchive(new MemoryStream(bytes), ZipArchiveMode.Read);
        if (archive.Entries.Count == 0)
        {
            return null;
        }

        using var content = archive.Entries[0].Open();
        return ReadAll(content);
    }

    /// <summary>Packs bytes as a zlib stream, as small as it gets.</summary>
    public static byte[] Compress(byte[] content)
    {
        using var packed = new MemoryStream();
        using (var stream = new ZLibStream(packed, CompressionLevel.SmallestSize))
        {
            stream.Write(content);
        }

        return packed.ToArray();
    }

    /// <summary>Unpacks a zlib stream.</summary>
    public static byte[] Decompress(byte[] content) => Decompress(content, 0, content.Length);

    public static byte[] Decompress(byte[] content, int offset, int count)
    {
        using var stream = new ZLibStream(new MemoryStream(content, offset, count), CompressionMode.Decompress);
        return ReadAll(stream);
    }

    private static byte[] ReadAll(Stream stream)
    {
        using var all = new MemoryStream();
        stream.CopyTo(all);
        return all.ToArray();
    }
}
