using StbImageSharp;

namespace FleetEngine;

/// <summary>
/// Image in main memory. Pixels are stored row by row, starting at the lower left corner. Can be loaded and saved on any
/// thread. To draw it, create a <see cref="Texture"/>.
/// </summary>
public sealed class Picture(int width, int height, Color32[] pixels)
{
    public Picture(int width, int height)
        : this(width, height, new Color32[width * height])
    {
    }

    public int Width { get; } = width;

    public int Height { get; } = height;

    public Color32[] Pixels { get; } = pixels.Length == width * height
        ? pixels
        : throw new ArgumentException("The number of pixels must be width * height.", nameof(pixels));

    public ref Color32 this[int x, int y] => ref Pixels[y * Width + x];

    /// <summary>Decodes a PNG or JPEG file. Null if the data has neither format.</summary>
    public static Picture? Decode(byte[] file) => PngReader.TryRead(file) ?? DecodeAny(file);

    private static Picture? DecodeAny(byte[] file)
    {
        ImageResult image;
        try
        {
            image = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
        }
        catch (Exception error) when (error is InvalidOperationException or IndexOutOfRangeException)
        {
            return null;
        }

        var picture = new Picture(image.Width, image.Height);
        var rows = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, Color32>(image.Data.AsSpan());
        for (var y = 0; y < image.Height; y++)
        {
            var row = rows.Slice(y * image.Width, image.Width);
            row.CopyTo(picture.Pixels.AsSpan((image.Height - 1 - y) * image.Width));
        }

        return picture;
    }

    /// <summary>Saves the image as a PNG file.</summary>
    public void Save(string path) => File.WriteAllBytes(path, PngWriter.Encode(this));
}
