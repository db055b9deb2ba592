using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// An image that can be drawn. Its pixels are stored row by row, starting at the lower left corner. Changes are uploaded
/// to the graphics device when the texture is next drawn.
/// </summary>
public class Texture : Asset
{
    private Color32[]? pixels;
    private Func<Picture?>? reloadPicture;
    private TextureFilter filter = TextureFilter.Bilinear;
    private TextureWrap wrap;

    public Texture(int width, int height, string name = "")
        : this(new Picture(width, height), name)
    {
    }

    /// <summary>
    /// Uses the image's pixel array without copying it. Change the pixels only through this texture afterwards.
    /// </summary>
    public Texture(Picture picture, string name = "")
        : this(picture.Width, picture.Height, picture.Pixels, name)
    {
    }

    /// <summary>
    /// Creates a texture whose pixels can be loaded again. They are removed from main memory after the upload, and
    /// reloaded when somebody reads them.
    /// </summary>
    internal Texture(Picture picture, string name, Func<Picture?> origin)
        : this(picture, name) => this.reloadPicture = origin;

    private protected Texture(int width, int height, Color32[] pixels, string name)
        : base(name)
    {
        (Width, Height, this.pixels) = (width, height, pixels);
        Changed = new PixelArea(0, 0, width, height);
    }

    public int Width { get; private protected set; }

    public int Height { get; private protected set; }

    public virtual TextureFormat Format => TextureFormat.Rgba32;

    public TextureFilter Filter
    {
        get => filter;
        set => (filter, IsSamplingChanged) = (value, true);
    }

    public TextureWrap Wrap
    {
        get => wrap;
        set => (wrap, IsSamplingChanged) = (value, true);
    }

    /// <summary>
    /// Pixels in main memory. Empty for render textures (use <see cref="RenderTexture.Read"/>) and if the image file
    /// can no longer be read.
    /// </summary>
    public ReadOnlySpan<Color32> Pixels => pixels ??= ReloadPixels();

    /// <summary>Area that must still be uploaded to the graphics device.</summary>
    internal PixelArea Changed { get; set; }

    internal bool IsSamplingChanged { get; set; } = true;

    internal DeviceResource? Resource { get; set; }

    /// <summary>Replaces a rectangle of pixels.</summary>
    public void Write(PixelArea area, ReadOnlySpan<Color32> source)
    {
        var target = pixels ??= ReloadPixels();
        reloadPicture = null;
        for (var row = 0; row < area.Height; row++)
        {
            source.Slice(row * area.Width, area.Width).CopyTo(target.AsSpan((area.Y + row) * Width + area.X));
        }

        Changed = Changed.Union(area);
    }

    public void Write(ReadOnlySpan<Color32> source) => Write(new PixelArea(0, 0, Width, Height), source);

    /// <summary>
    /// Returns complete rows in the format for the graphics device. Empty if the pixels exist only there.
    /// </summary>
    internal virtual ReadOnlySpan<byte> GetRows(int firstRow, int rowCount) =>
        Pixels.IsEmpty ? [] : MemoryMarshal.AsBytes(Pixels.Slice(firstRow * Width, rowCount * Width));

    /// <summary>Called after all changes were uploaded to the graphics device.</summary>
    internal void MarkUploaded()
    {
        (Changed, IsSamplingChanged) = (default, false);
        if (reloadPicture is not null)
        {
            pixels = null;
        }
    }

    protected override void OnDestroyed() => Resource?.Delete();

    private Color32[] ReloadPixels() =>
        reloadPicture?.Invoke() is { } picture && (picture.Width, picture.Height) == (Width, Height) ? picture.Pixels : [];
}
