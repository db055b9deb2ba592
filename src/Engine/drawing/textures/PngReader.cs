using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Fast decoder for PNG files with four 8-bit channels, the format of all images in this project. Several times as fast
/// as the general decoder.
/// </summary>
internal static class PngReader
{
    private const int PixelSize = 4;
    private const int FirstChunk = 8;

    /// <summary>Decodes a PNG file. Null if it has another PNG format or is damaged.</summary>
    public static Picture? TryRead(byte[] file)
    {
        // Check bit depth, colour type, compression, filter and interlacing in the header chunk.
        if (file.Length < 33 || !file.AsSpan(24, 5).SequenceEqual((ReadOnlySpan<byte>)[8, 6, 0, 0, 0]))
        {
            return null;
        }

        var width = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(16));
        var height = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(20));
        if (width <= 0 || height <= 0 || (long)width * height > int.MaxValue / PixelSize)
        {
            return null;
        }

        try
        {
            var picture = new Picture(width, height);
            using var data = new ZLibStream(CollectData(file), CompressionMode.Decompress);
            ReadRows(data, picture);
            return picture;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or ArgumentException)
        {
            return null;
        }
    }

    private static MemoryStream CollectData(byte[] file)
    {
        var pieces = new List<(int Start, int Length)>();
        for (var place = FirstChunk; place + 12 <= file.Length;)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(place));
            if (file.AsSpan(place + 4, 4).SequenceEqual("IDAT"u8))
            {
                pieces.Add((place + 8, length));
            }

            place += 12 + length;
        }

        if (pieces is [var (start, all)])
        {
            // Our own files have a single data chunk, which needs no copying.
            return new MemoryStream(file, start, all);
        }

        var data = new MemoryStream(file.Length);
        pieces.ForEach(piece => data.Write(file, piece.Start, piece.Length));
        data.Position = 0;
        return data;
    }

    private static void ReadRows(ZLibStream data, Picture picture)
    {
        ReadOnlySpan<byte> above = new byte[picture.Width * PixelSize];
        for (var y = picture.Height - 1; y >= 0; y--)
        {
            var row = MemoryMarshal.AsBytes(picture.Pixels.AsSpan(y * picture.Width, picture.Width));
            var filter = data.ReadByte();
            data.ReadExactly(row);
            Restore(filter, row, above);
            above = row;
        }
    }

    /// <summary>Reverses the PNG filter of a row, which stores differences from neighbouring pixels.</summary>
    private static void Restore(int filter, Span<byte> row, ReadOnlySpan<byte> above)
    {
        switch (filter)
        {
            case 0:
                break;
            case 1:
                for (var i = PixelSize; i < row.Length; i++)
                {
                    row[i] += row[i - PixelSize];
                }

                break;
            case 2:
                AddAbove(row, above);
                break;
            case 3:
                for (var i = 0; i < row.Length; i++)
                {
                    row[i] += (byte)(((i < PixelSize ? 0 : row[i - PixelSize]) + above[i]) / 2);
                }

                break;
            case 4:
                AddNearest(row, above);
                break;
            default:
                throw new InvalidDataException();
        }
    }

    private static void AddAbove(Span<byte> row, ReadOnlySpan<byte> above)
    {
        var wide = MemoryMarshal.Cast<byte, Vector<byte>>(row);
        var wideAbove = MemoryMarshal.Cast<byte, Vector<byte>>(above);
        for (var i = 0; i < wide.Length; i++)
        {
            wide[i] += wideAbove[i];
        }

        for (var i = wide.Length * Vector<byte>.Count; i < row.Length; i++)
        {
            row[i] += above[i];
        }
    }

    /// <summary>
    /// Reverses the Paeth filter: adds the left, upper or upper left neighbour, whichever is closest to left + upper -
    /// upper left.
    /// </summary>
    private static void AddNearest(Span<byte> row, ReadOnlySpan<byte> above)
    {
        for (var i = 0; i < PixelSize; i++)
        {
            row[i] += above[i];
        }

        for (var i = PixelSize; i < row.Length; i++)
        {
            int left = row[i - PixelSize], upper = above[i], corner = above[i - PixelSize];
            int toLeft = Math.Abs(upper - corner), toUpper = Math.Abs(left - corner);
            var toCorner = Math.Abs(left + upper - 2 * corner);
            row[i] += (byte)(toLeft <= toUpper && toLeft <= toCorner ? left : toUpper <= toCorner ? upper : corner);
        }
    }
}
