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
    private const int FirstChunkOffset = 8;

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
            using var data = new ZLibStream(ReadImageData(file), CompressionMode.Decompress);
            ReadRows(data, picture);
            return picture;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or ArgumentException)
        {
            return null;
        }
    }

    private static MemoryStream ReadImageData(byte[] file)
    {
        var chunks = new List<(int Start, int Length)>();
        for (var index = FirstChunkOffset; index + 12 <= file.Length;)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(index));
            if (file.AsSpan(index + 4, 4).SequenceEqual("IDAT"u8))
            {
                chunks.Add((index + 8, length));
            }

            index += 12 + length;
        }

        if (chunks is [var (start, totalLength)])
        {
            // Our own files have a single data chunk, which needs no copying.
            return new MemoryStream(file, start, totalLength);
        }

        var data = new MemoryStream(file.Length);
        chunks.ForEach(chunk => data.Write(file, chunk.Start, chunk.Length));
        data.Position = 0;
        return data;
    }

    private static void ReadRows(ZLibStream data, Picture picture)
    {
        ReadOnlySpan<byte> previousRow = new byte[picture.Width * PixelSize];
        for (var y = picture.Height - 1; y >= 0; y--)
        {
            var row = MemoryMarshal.AsBytes(picture.Pixels.AsSpan(y * picture.Width, picture.Width));
            var filter = data.ReadByte();
            data.ReadExactly(row);
            UnfilterRow(filter, row, previousRow);
            previousRow = row;
        }
    }

    /// <summary>Reverses the PNG filter of a row, which stores differences from neighbouring pixels.</summary>
    private static void UnfilterRow(int filter, Span<byte> row, ReadOnlySpan<byte> previousRow)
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
                UnfilterUp(row, previousRow);
                break;
            case 3:
                for (var i = 0; i < row.Length; i++)
                {
                    row[i] += (byte)(((i < PixelSize ? 0 : row[i - PixelSize]) + previousRow[i]) / 2);
                }

                break;
            case 4:
                UnfilterPaeth(row, previousRow);
                break;
            default:
                throw new InvalidDataException();
        }
    }

    private static void UnfilterUp(Span<byte> row, ReadOnlySpan<byte> previousRow)
    {
        var vectors = MemoryMarshal.Cast<byte, Vector<byte>>(row);
        var vectorsAbove = MemoryMarshal.Cast<byte, Vector<byte>>(previousRow);
        for (var i = 0; i < vectors.Length; i++)
        {
            vectors[i] += vectorsAbove[i];
        }

        for (var i = vectors.Length * Vector<byte>.Count; i < row.Length; i++)
        {
            row[i] += previousRow[i];
        }
    }

    /// <summary>
    /// Reverses the Paeth filter: adds the left, upper or upper left neighbour, whichever is closest to left + upper -
    /// upper left.
    /// </summary>
    private static void UnfilterPaeth(Span<byte> row, ReadOnlySpan<byte> previousRow)
    {
        for (var i = 0; i < PixelSize; i++)
        {
            row[i] += previousRow[i];
        }

        for (var i = PixelSize; i < row.Length; i++)
        {
            int left = row[i - PixelSize], upper = previousRow[i], upperLeft = previousRow[i - PixelSize];
            int distanceToLeft = Math.Abs(upper - upperLeft), distanceToUpper = Math.Abs(left - upperLeft);
            var distanceToUpperLeft = Math.Abs(left + upper - 2 * upperLeft);
            row[i] += (byte)(distanceToLeft <= distanceToUpper && distanceToLeft <= distanceToUpperLeft ? left
                : distanceToUpper <= distanceToUpperLeft ? upper : upperLeft);
        }
    }
}
