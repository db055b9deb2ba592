using System.IO.Compression;

namespace Orv;

/// <summary>Unpacks recorded battles and packs bytes. Damaged input fails with the platform's errors.</summary>
public static partial class ZipHelper
{
    /// <summary>The content of a zip archive's first entry; none when the archive is empty.</summary>
    /// <param name="most">An entry with more bytes is refused, whatever the archive says of its size.</param>
    public static byte[]? UnzipBytes(byte[] bytes, int most = int.MaxValue)
    {
        using var archive = new ZipArchive(new MemoryStream(bytes), ZipArchiveMode.Read);
        if (archive.Entries.Count == 0)
        {
            return null;
        }

        using var content = archive.Entries[0].Open();
        return ReadAll(content, most);
    }

    /// <summary>Packs bytes as a zlib stream, as small as it gets.</summary>
    public static byte[] Compress(byte[] content)
    {
        if (content.Length == 0)
        {
            // The platform writes nothing at all for no content, which is no stream.
            return [0x78, 0xDA, 0x03, 0x00, 0x00, 0x00, 0x00, 0x01];
        }

        using var packed = new MemoryStream();
        using (var stream = new ZLibStream(packed, CompressionLevel.SmallestSize))
        {
            stream.Write(content);
        }

        return packed.ToArray();
    }

    /// <summary>Unpacks a zlib stream; one that breaks off fails.</summary>
    public static byte[] Decompress(byte[] content) => Decompress(content, 0, content.Length);

    public static byte[] Decompress(byte[] content, int offset, int count)
    {
        using var stream = new ZLibStream(new WholeInput(content, offset, count), CompressionMode.Decompress);
        return ReadAll(stream);
    }

    private static byte[] ReadAll(Stream stream, int most = int.MaxValue)
    {
        using var all = new MemoryStream();
        var block = new byte[4096];
        while (stream.Read(block) is > 0 and var count)
        {
            all.Write(block, 0, count);
            if (all.Length > most)
            {
                throw new InvalidDataException($"The archive holds more than {most} bytes.");
            }
        }

        return all.ToArray();
    }

    /// <summary>
    /// The platform takes the end of the input for the end of the packed stream. It asks for more only while that has
    /// not come, so being asked at the end means that something is missing.
    /// </summary>
    private sealed class WholeInput(byte[] content, int offset, int count) : MemoryStream(content, offset, count)
    {
        public override int Read(byte[] buffer, int offset, int count) => Position < Length
            ? base.Read(buffer, offset, count)
            : throw new InvalidDataException("The packed bytes break off.");
    }
}
