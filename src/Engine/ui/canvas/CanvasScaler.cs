using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Scales a root canvas so that its content fits the screen. The layout is designed for <see cref="DesignSize"/>.
/// </summary>
[Authored]
public sealed class CanvasScaler : Component
{
    public Vector2 DesignSize { get; set; } = new(2532f, 1170f);

    /// <summary>
    /// Whether the UI is scaled by the screen's width (0) or height (1), compared to the design size. Values in between
    /// mix both.
    /// </summary>
    public float MatchWidthOrHeight { get; set; } = 1f;

    /// <summary>
    /// Minimum aspect ratio. On narrower screens, the UI is scaled down so that a layout of this aspect ratio still fits.
    /// </summary>
    public float LeastAspect { get; set; } = 16f / 9f;

    /// <summary>Screen pixels per canvas unit for a screen size.</summary>
    public float ScaleFor(Vector2 pixels)
    {
        pixels = Vector2.Max(pixels, Vector2.One);
        var ratio = pixels / DesignSize;
        var scale = MathF.Pow(ratio.X, 1f - MatchWidthOrHeight) * MathF.Pow(ratio.Y, MatchWidthOrHeight);
        return MathF.Min(scale, pixels.X / (DesignSize.Y * LeastAspect));
    }
}
