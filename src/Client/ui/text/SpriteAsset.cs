using System.Numerics;
using FleetEngine;

namespace CustomText;

/// <summary>A sheet of small pictures for texts, by their names.</summary>
public sealed class SpriteAsset(string name) : Asset(name)
{
    [Authored]
    public int Id { get; set; }

    /// <summary>Otherwise every picture steps through the cells beside it.</summary>
    [Authored]
    public bool IsStatic { get; set; }

    [Authored]
    public Texture? TexSource { get; set; }

    [Authored]
    public int Row { get; set; } = 1;

    /// <summary>How many cells a moving picture has.</summary>
    [Authored]
    public int Column { get; set; } = 1;

    /// <summary>Cells a second.</summary>
    [Authored]
    public float Speed { get; set; } = 10f;

    [Authored]
    public List<SpriteInforGroup> ListSpriteGroup { get; set; } = [];

    /// <summary>The texture coordinates of a picture, with its corners in the order of those of letters.</summary>
    internal Vector2[] UvOf(SpriteInfor picture)
    {
        if (picture.Uv.Length != 4)
        {
            var size = TexSource is { } sheet ? new Vector2(sheet.Width, sheet.Height) : Vector2.One;
            var (min, max) = (picture.Rect.Min / size, picture.Rect.Max / size);
            picture.Uv = [new Vector2(min.X, max.Y), max, new Vector2(max.X, min.Y), min];
        }

        return picture.Uv;
    }
}
