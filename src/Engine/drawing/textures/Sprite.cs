using System.Numerics;

namespace FleetEngine;

/// <summary>A rectangle of a texture, with settings for its display in the world and in the UI.</summary>
public sealed class Sprite : Asset
{
    /// <param name="area">Rectangle in pixels from the texture's lower left corner. Null for the whole texture.</param>
    public Sprite(Texture texture, PixelArea? area = null, string? name = null)
        : base(name ?? texture.Name)
    {
        Texture = texture;
        Area = area ?? new PixelArea(0, 0, texture.Width, texture.Height);
    }

    public Texture Texture { get; }

    public PixelArea Area { get; }

    /// <summary>
    /// Point of the sprite that is placed at the object's position, as a fraction of its size from the lower left corner.
    /// </summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>
    /// Width of the borders that keep their size when the sprite is stretched (nine-slice), in pixels: left, bottom,
    /// right, top.
    /// </summary>
    public Vector4 Border { get; init; }

    /// <summary>Number of pixels per world unit.</summary>
    public float PixelsPerUnit { get; init; } = 100f;

    /// <summary>Texture coordinates: left, bottom, right, top.</summary>
    public Vector4 Uv => new(
        (float)Area.X / Texture.Width,
        (float)Area.Y / Texture.Height,
        (float)Area.Right / Texture.Width,
        (float)Area.Top / Texture.Height);
}
