using System.IO.Compression;

namespace Orv;

/// <summary>Extracts recorded battles, and compresses data. Throws .NET exceptions for corrupt input.</summary>
public static partial class ZipHelper
{
    /// <summary>Extracts the first file of an archive. Returns null if the archive is empty.</summary>
    /// <param name="most">Maximum size. Throws if the file is larger, whatever size the archive claims.</param>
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

    /// <summary>Compresses data in zlib format with maximum compression.</summary>
    public static byte[] Compress(byte[] content)
    {
        if (content.Length == 0)
        {
            // .NET writes no output for empty input, which wouldn't be a valid zlib stream.
            return [0x78, 0xDA, 0x03, 0x00, 0x00, 0x00, 0x00, 0x01];
        }

        using var packed = new MemoryStream();
        using (var stream = new ZLibStream(packed, CompressionLevel.SmallestSize))
        {
            stream.Write(content);
        }

        return packed.ToArray();
    }

    /// <summary>Decompresses a zlib stream. Throws if it is incomplete.</summary>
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
                throw new InvalidDataException($"The archive is larger than {most} bytes.");
            }
        }

        return all.ToArray();
    }

    /// <summary>
    /// Input that throws at its end. .NET would treat a truncated stream as complete; but it only continues reading if the
    /// compressed data hasn't ended, so reading at the end means that data is missing.
    /// </summary>
    private sealed class WholeInput(byte[] content, int offset, int count) : MemoryStream(content, offset, count)
    {
        public override int Read(byte[] buffer, int offset, int count) => Position < Length
            ? base.Read(buffer, offset, count)
            : throw new InvalidDataException("The compressed data is truncated.");
    }
}
