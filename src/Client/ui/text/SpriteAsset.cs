using System.Numerics;
using FleetEngine;

namespace CustomText;

/// <summary>Sprite sheet for inline images in texts.</summary>
public sealed class SpriteAsset(string name) : Asset(name)
{
    [Authored]
    public int Id { get; set; }

    /// <summary>False for animated sprites, which use several cells of a row.</summary>
    [Authored]
    public bool IsStatic { get; set; }

    [Authored]
    public Texture? TexSource { get; set; }

    [Authored]
    public int Row { get; set; } = 1;

    /// <summary>Number of cells in a row of the sheet that make up an animated sprite.</summary>
    [Authored]
    public int Column { get; set; } = 1;

    /// <summary>Animation speed in cells per second.</summary>
    [Authored]
    public float Speed { get; set; } = 10f;

    [Authored]
    public List<SpriteInforGroup> ListSpriteGroup { get; set; } = [];

    /// <summary>Returns the texture coordinates of a sprite, in the same corner order as for characters.</summary>
    internal Vector2[] GetUvs(SpriteInfor sprite)
    {
        if (sprite.Uv.Length != 4)
        {
            var size = TexSource is { } sheet ? new Vector2(sheet.Width, sheet.Height) : Vector2.One;
            var (min, max) = (sprite.Rect.Min / size, sprite.Rect.Max / size);
            sprite.Uv = [new Vector2(min.X, max.Y), max, new Vector2(max.X, min.Y), min];
        }

        return sprite.Uv;
    }
}
