using System.Numerics;
using FleetEngine;

namespace CustomText;

/// <summary>One picture of a sheet.</summary>
public sealed class SpriteInfor
{
    public int Id { get; set; }

    /// <summary>Pixels in the sheet, from its lower left corner.</summary>
    public Rect Rect { get; set; }

    /// <summary>The same as shares of the sheet.</summary>
    public Rect DrawTexCoord { get; set; }

    /// <summary>The corners, clockwise from the upper left one; without any, those of <see cref="Rect"/>.</summary>
    public Vector2[] Uv { get; set; } = [];
}
