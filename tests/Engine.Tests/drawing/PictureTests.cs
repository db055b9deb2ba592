/*
 * Tests the PNG code in two ways: pictures written by the encoder are read back, and a file
 * assembled by hand is compared with another decoder's result. The second way covers row filters
 * and split data whatever the encoder itself writes. Pixel rows are stored from the bottom up in a
 * Picture, but from the top down in a PNG file.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using StbImageSharp;

namespace FleetEngine.Tests;

public sealed class PictureTests
{
    [Fact]
    public void WrittenPicturesAreReadBack()
    {
        var picture = new Picture(37, 20);
        for (var i = 0; i < picture.Pixels.Length; i++)
        {
            // The casts keep the low byte: at i = 37, i * 7 is 259 and becomes 3. So the channels
            // differ and alpha varies from 247 to 255.
            picture.Pixels[i] = new Color32((byte)(i * 7), (byte)(i / 3), (byte)(i * i), (byte)(255 - i % 9));
        }

        var file = PngWriter.Encode(picture);
        Assert.Equal(picture.Pixels, PngReader.TryRead(file)!.Pixels);
        // A file cut in half must give null, not an exception or half a picture.
        Assert.Null(Picture.Decode(file[..(file.Length / 2)]));
    }

    [Fact]
    public void PngReaderSupportsAllRowFilters()
    {
        const int Width = 9, Height = 15;
        var random = new Random(1);
        var compressedRows = new MemoryStream();
        // The stream has to be closed before the rows are used, because closing writes the rest of
        // the compressed data.
        using (var zip = new ZLibStream(compressedRows, CompressionLevel.Fastest, leaveOpen: true))
        {
            for (var y = 0; y < Height; y++)
            {
                var row = new byte[1 + Width * 4];
                random.NextBytes(row);
                // The first byte of a row names its filter. With 15 rows, each of the five
                // filters, 0 to 4, is used three times; the random bytes after it are valid for
                // all of them.
                row[0] = (byte)(y % 5);
                zip.Write(row);
            }
        }

        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, Width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), Height);
        (header[8], header[9]) = (8, 6);
        // The compressed data is split after 50 bytes, so the reader has to join the chunks before
        // it unpacks them.
        byte[] file =
        [
            0x89, .. "PNG\r\n\x1a\n"u8, .. CreateChunk("IHDR"u8, header),
                .. CreateChunk("IDAT"u8, compressedRows.ToArray()[..50]),
            .. CreateChunk("IDAT"u8, compressedRows.ToArray()[50..]), .. CreateChunk("IEND"u8, []),
        ];

        var expectedPixels = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha).Data;
        var picture = PngReader.TryRead(file)!;
        for (var i = 0; i < Width * Height; i++)
        {
            // The row is turned round: i = 9 is the start of the file's second row and is found at
            // y = 15 - 1 - 1 = 13.
            var pixel = picture[i % Width, Height - 1 - i / Width];
            Assert.Equal(expectedPixels.AsSpan(i * 4, 4), [pixel.R, pixel.G, pixel.B, pixel.A]);
        }

        // The checksums can stay 0, because neither decoder checks them.
        static byte[] CreateChunk(ReadOnlySpan<byte> type, byte[] data)
        {
            // The length counts the data alone, without type and checksum.
            var length = new byte[4];
            BinaryPrimitives.WriteInt32BigEndian(length, data.Length);
            return [.. length, .. type, .. data, 0, 0, 0, 0];
        }
    }
}
