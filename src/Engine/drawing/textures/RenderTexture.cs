namespace FleetEngine;

/// <summary>
/// A texture that cameras and copies draw into. Its pixels live on the graphics device; they are made on first use and
/// are undefined until something was drawn.
/// </summary>
public sealed class RenderTexture : Texture
{
    public RenderTexture(int width, int height, bool hasDepth = false, TextureFormat format = TextureFormat.Rgba32,
        string name = "", int samples = 1)
        : base(Math.Max(1, width), Math.Max(1, height), [], name) =>
        (HasDepth, Format, Samples) = (hasDepth, format, samples);

    /// <summary>Depth and masks can be used while drawing into it.</summary>
    public bool HasDepth { get; }

    public override TextureFormat Format { get; }

    /// <summary>The points at which each pixel is drawn: 1 leaves edges as they fall, 4 smooths them.</summary>
    public int Samples { get; }

    internal DeviceResource? Target { get; set; }

    /// <summary>A texture for a short while, with undefined content; give it back by <see cref="Release"/>.</summary>
    public static RenderTexture Borrow(int width, int height, bool hasDepth = false,
        TextureFormat format = TextureFormat.Rgba32, TextureFilter filter = TextureFilter.Bilinear,
        int samples = 1) =>
        DrawingSystem.Current.Pool.Borrow(width, height, hasDepth, format, filter, samples);

    /// <summary>Gives a borrowed texture back; nothing happens for none.</summary>
    public static void Release(RenderTexture? borrowed)
    {
        if (Exists(borrowed))
        {
            DrawingSystem.Current.Pool.Return(borrowed);
        }
    }

    /// <summary>Forgets what was drawn; the texture is clear until something is drawn again.</summary>
    public void Discard()
    {
        if (Target is not null)
        {
            DrawingSystem.Current.Clear(this);
        }
    }

    /// <summary>Waits for the graphics device and copies the pixels to memory.</summary>
    public Picture Read()
    {
        var picture = new Picture(Width, Height);
        DrawingSystem.Current.ReadPixels(this, new PixelArea(0, 0, Width, Height), picture.Pixels);
        return picture;
    }

    protected override void OnDestroyed()
    {
        Target?.Delete();
        base.OnDestroyed();
    }
}
