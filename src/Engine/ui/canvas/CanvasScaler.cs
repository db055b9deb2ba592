using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Makes a root canvas as large as its design, whatever the screen: everything on it grows and shrinks along.
/// </summary>
[Authored]
public sealed class CanvasScaler : Component
{
    public Vector2 DesignSize { get; set; } = new(2532f, 1170f);

    /// <summary>
    /// 0 keeps the design's width and lets the height vary, 1 keeps the height; between them, something of both.
    /// </summary>
    public float MatchWidthOrHeight { get; set; } = 1f;

    /// <summary>Pixels for each unit on a screen of this size.</summary>
    public float ScaleFor(Vector2 pixels)
    {
        var ratio = Vector2.Max(pixels, Vector2.One) / DesignSize;
        return MathF.Pow(ratio.X, 1f - MatchWidthOrHeight) * MathF.Pow(ratio.Y, MatchWidthOrHeight);
    }
}
