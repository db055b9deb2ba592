using FleetEngine;

namespace UITweening;

/// <summary>Colour as hue (0 to 1), saturation and value.</summary>
internal readonly record struct Hsv(float Hue, float Saturation, float Value)
{
    public static Hsv Of(Color color)
    {
        var (r, g, b, _) = color;
        var value = MathF.Max(r, MathF.Max(g, b));
        var range = value - MathF.Min(r, MathF.Min(g, b));
        if (!(range > 0f))
        {
            return new Hsv(0f, 0f, value);
        }

        var sixths = value == r ? (g - b) / range : value == g ? 2f + (b - r) / range : 4f + (r - g) / range;
        return new Hsv((sixths < 0f ? sixths + 6f : sixths) / 6f, range / value, value);
    }

    /// <summary>
    /// Interpolates between two colours along the shorter way around the colour circle. The result is opaque.
    /// </summary>
    public static Color Mix(Hsv from, Hsv to, float fraction)
    {
        var way = to.Hue - from.Hue;
        way = way > 0.5f ? way - 1f : way < -0.5f ? way + 1f : way;
        return new Hsv(
            from.Hue + way * fraction,
            from.Saturation + (to.Saturation - from.Saturation) * fraction,
            from.Value + (to.Value - from.Value) * fraction).ToColor();
    }

    private Color ToColor() => new(Channel(5f), Channel(3f), Channel(1f));

    private float Channel(float offset)
    {
        var sixths = offset + Hue * 6f;
        sixths -= 6f * MathF.Floor(sixths / 6f);
        return Value * (1f - Saturation * Maths.Clamp01(MathF.Min(sixths, 4f - sixths)));
    }
}
