using System.Numerics;
using FleetEngine;

namespace CustomText;

/// <summary>One picture in a sprite sheet. An animated sprite consists of several.</summary>
public sealed class SpriteInfor
{
    public int Id { get; set; }

    /// <summary>Position in the sheet in pixels, from the lower left corner.</summary>
    public Rect Rect { get; set; }

    /// <summary>Position in the sheet as a fraction of the sheet's size.</summary>
    public Rect DrawTexCoord { get; set; }

    /// <summary>
    /// Texture coordinates of the corners, clockwise from the upper left. If empty, they are calculated from
    /// <see cref="Rect"/>.
    /// </summary>
    public Vector2[] Uv { get; set; } = [];
}
