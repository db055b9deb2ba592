namespace FleetEngine;

/// <summary>
/// Texture that cameras and copies draw to. Its pixels exist only on the graphics device. They are created on first use
/// and undefined until something is drawn.
/// </summary>
public sealed class RenderTexture : Texture
{
    public RenderTexture(int width, int height, bool hasDepth = false, TextureFormat format = TextureFormat.Rgba32,
        string name = "", int samples = 1)
        : base(Math.Max(1, width), Math.Max(1, height), [], name) =>
        (HasDepth, Format, Samples) = (hasDepth, format, samples);

    /// <summary>True if the texture has a depth and stencil buffer for drawing.</summary>
    public bool HasDepth { get; }

    public override TextureFormat Format { get; }

    /// <summary>Samples per pixel for anti-aliasing. 1 for none.</summary>
    public int Samples { get; }

    internal DeviceResource? Target { get; set; }

    /// <summary>
    /// Gets a temporary texture from the pool. Its content is undefined. Return it with <see cref="Release"/>.
    /// </summary>
    public static RenderTexture GetTemporary(int width, int height, bool hasDepth = false,
        TextureFormat format = TextureFormat.Rgba32, TextureFilter filter = TextureFilter.Bilinear,
        int samples = 1) =>
        DrawingSystem.Current.Pool.GetTexture(width, height, hasDepth, format, filter, samples);

    /// <summary>Returns a borrowed texture to the pool. Ignores null.</summary>
    public static void Release(RenderTexture? temporary)
    {
        if (Exists(temporary))
        {
            DrawingSystem.Current.Pool.Return(temporary);
        }
    }

    /// <summary>Makes the texture transparent, and clears its depth buffer if it has one.</summary>
    public void Discard()
    {
        if (Target is not null)
        {
            DrawingSystem.Current.Clear(this);
        }
    }

    /// <summary>Copies the pixels to main memory. Slow, because it waits for the graphics device.</summary>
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
