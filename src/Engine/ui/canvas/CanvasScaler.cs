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

    /// <summary>
    /// A screen narrower than this shows as much of the width as one of this shape, and more height: what fits there fits
    /// everywhere.
    /// </summary>
    public float LeastAspect { get; set; } = 16f / 9f;

    /// <summary>Pixels for each unit on a screen of this size.</summary>
    public float ScaleFor(Vector2 pixels)
    {
        pixels = Vector2.Max(pixels, Vector2.One);
        var ratio = pixels / DesignSize;
        var scale = MathF.Pow(ratio.X, 1f - MatchWidthOrHeight) * MathF.Pow(ratio.Y, MatchWidthOrHeight);
        return MathF.Min(scale, pixels.X / (DesignSize.Y * LeastAspect));
    }
}
