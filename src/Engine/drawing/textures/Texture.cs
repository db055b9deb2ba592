using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// A picture that can be drawn. Its pixels are readable, row by row from the lower left corner upwards, and reach the
/// graphics device when they are next drawn after a change.
/// </summary>
public class Texture : Asset
{
    private Color32[]? pixels;
    private Func<Picture?>? origin;
    private TextureFilter filter = TextureFilter.Bilinear;
    private TextureWrap wrap;

    public Texture(int width, int height, string name = "")
        : this(new Picture(width, height), name)
    {
    }

    /// <summary>Takes the picture's pixels over; change them through this texture from now on.</summary>
    public Texture(Picture picture, string name = "")
        : this(picture.Width, picture.Height, picture.Pixels, name)
    {
    }

    /// <summary>
    /// A picture that can be read again from where it came. Its pixels stay in memory only until the graphics device
    /// has them, and come back for whoever asks.
    /// </summary>
    internal Texture(Picture picture, string name, Func<Picture?> origin)
        : this(picture, name) => this.origin = origin;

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
    /// Empty for render textures, see <see cref="RenderTexture.Read"/>, and for pictures whose file is gone.
    /// </summary>
    public ReadOnlySpan<Color32> Pixels => pixels ??= ReadAgain();

    /// <summary>What the graphics device does not have yet.</summary>
    internal PixelArea Changed { get; set; }

    internal bool IsSamplingChanged { get; set; } = true;

    internal DeviceResource? Resource { get; set; }

    /// <summary>Replaces a rectangle of pixels.</summary>
    public void Write(PixelArea area, ReadOnlySpan<Color32> source)
    {
        var target = pixels ??= ReadAgain();
        origin = null;
        for (var row = 0; row < area.Height; row++)
        {
            source.Slice(row * area.Width, area.Width).CopyTo(target.AsSpan((area.Y + row) * Width + area.X));
        }

        Changed = Changed.Including(area);
    }

    /// <summary>Replaces all pixels.</summary>
    public void Write(ReadOnlySpan<Color32> source) => Write(new PixelArea(0, 0, Width, Height), source);

    /// <summary>Whole rows as the graphics device wants them; empty for what lives there only.</summary>
    internal virtual ReadOnlySpan<byte> RowsOf(int first, int count) =>
        Pixels.IsEmpty ? [] : MemoryMarshal.AsBytes(Pixels.Slice(first * Width, count * Width));

    /// <summary>The graphics device has all pixels.</summary>
    internal void MarkFresh()
    {
        (Changed, IsSamplingChanged) = (default, false);
        if (origin is not null)
        {
            pixels = null;
        }
    }

    protected override void OnDestroyed() => Resource?.Delete();

    private Color32[] ReadAgain() =>
        origin?.Invoke() is { } picture && (picture.Width, picture.Height) == (Width, Height) ? picture.Pixels : [];
}
