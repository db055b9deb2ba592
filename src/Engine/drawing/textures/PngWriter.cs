/*
 * Writes a picture as a PNG signature followed by one header, one data and one end chunk. Encode
 * builds the file in memory, FilterRows supplies the compressed pixels, and WriteChunk frames each
 * part with its length and checksum. The single data chunk lets PngReader decompress the file
 * without joining chunks first.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>Encodes images as PNG files with four 8-bit channels.</summary>
internal static class PngWriter
{
    private static readonly uint[] crcTable = MakeCrcTable();

    public static byte[] Encode(Picture picture)
    {
        var file = new MemoryStream();
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 0x0D, 0x0A, 0x1A, 0x0A]);

        // After the size come 8 bits per channel and colour type 6 (RGBA). The last three bytes
        // stay zero, and PngReader accepts only this combination.
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, picture.Width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), picture.Height);
        (header[8], header[9]) = (8, 6);
        WriteChunk(file, "IHDR"u8, header);
        WriteChunk(file, "IDAT"u8, FilterRows(picture));
        WriteChunk(file, "IEND"u8, []);
        return file.ToArray();
    }

    /// <summary>Stores each row as differences from the row above, which compresses well for drawn images.</summary>
    private static byte[] FilterRows(Picture picture)
    {
        const byte UpFilter = 2;
        var compressed = new MemoryStream();
        // The stream must be closed before ToArray, because closing it writes the last compressed
        // bytes.
        using (var zip = new ZLibStream(compressed, CompressionLevel.Fastest))
        {
            // All zero at first, since PNG treats the row above the first one as zeros.
            var previousRow = new byte[picture.Width * 4];
            var filteredRow = new byte[picture.Width * 4 + 1];
            filteredRow[0] = UpFilter;
            // PNG starts with the top row, but pictures store the bottom row first.
            for (var y = picture.Height - 1; y >= 0; y--)
            {
                var row = MemoryMarshal.AsBytes(picture.Pixels.AsSpan(y * picture.Width, picture.Width));
                for (var i = 0; i < row.Length; i++)
                {
                    // Wraps modulo 256: 5 below 10 is stored as 251, and the reader's addition
                    // gives 5 again.
                    filteredRow[i + 1] = (byte)(row[i] - previousRow[i]);
                }

                zip.Write(filteredRow);
                row.CopyTo(previousRow);
            }
        }

        return compressed.ToArray();
    }

    private static void WriteChunk(Stream file, ReadOnlySpan<byte> chunkType, ReadOnlySpan<byte> data)
    {
        Span<byte> buffer = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(buffer, data.Length);
        file.Write(buffer);
        file.Write(chunkType);
        file.Write(data);
        // The checksum covers type and data but not the length. It starts with all bits set and is
        // inverted at the end.
        BinaryPrimitives.WriteUInt32BigEndian(buffer, ~AddToCrc(AddToCrc(~0u, chunkType), data));
        file.Write(buffer);
    }

    private static uint AddToCrc(uint crc, ReadOnlySpan<byte> data)
    {
        foreach (var value in data)
        {
            crc = crcTable[(byte)(crc ^ value)] ^ crc >> 8;
        }

        return crc;
    }

    private static uint[] MakeCrcTable()
    {
        var table = new uint[256];
        // Each entry is the effect of one byte value on the checksum, worked out bit by bit,
        // lowest bit first.
        for (var i = 0u; i < table.Length; i++)
        {
            var value = i;
            for (var bit = 0; bit < 8; bit++)
            {
                value = (value & 1) != 0 ? 0xEDB88320u ^ value >> 1 : value >> 1;
            }

            table[i] = value;
        }

        return table;
    }
}
