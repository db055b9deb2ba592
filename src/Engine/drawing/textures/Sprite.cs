using System.Numerics;

namespace FleetEngine;

/// <summary>A rectangle of a texture, with what is needed to place it in the world or stretch it in the UI.</summary>
public sealed class Sprite : Asset
{
    /// <param name="texture">The texture that holds the picture.</param>
    /// <param name="area">
    /// The rectangle in it, in pixels from its lower left corner; none for the whole texture.
    /// </param>
    /// <param name="name">What it is found by.</param>
    public Sprite(Texture texture, PixelArea? area = null, string? name = null)
        : base(name ?? texture.Name)
    {
        Texture = texture;
        Area = area ?? new PixelArea(0, 0, texture.Width, texture.Height);
    }

    public Texture Texture { get; }

    public PixelArea Area { get; }

    /// <summary>
    /// The point that stands at the object's place, as a share of the size from the lower left corner.
    /// </summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>Pixels that keep their size when the sprite is stretched: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>How many pixels measure one unit of the world.</summary>
    public float PixelsPerUnit { get; init; } = 100f;

    /// <summary>Texture coordinates: left, bottom, right, top.</summary>
    public Vector4 Uv => new(
        (float)Area.X / Texture.Width,
        (float)Area.Y / Texture.Height,
        (float)Area.Right / Texture.Width,
        (float)Area.Top / Texture.Height);
}
