/*
 * Blends colours by hue rather than by red, green and blue. FromColor splits a colour into hue,
 * saturation and value, Lerp interpolates these, and ToColor rebuilds each channel through
 * GetChannel.
 */
using FleetEngine;

namespace UITweening;

/// <summary>Colour as hue (0 to 1), saturation and value.</summary>
internal readonly record struct Hsv(float Hue, float Saturation, float Value)
{
    public static Hsv FromColor(Color color)
    {
        var (r, g, b, _) = color;
        var value = MathF.Max(r, MathF.Max(g, b));
        var range = value - MathF.Min(r, MathF.Min(g, b));
        // Greys have no hue, and black would also divide by a zero value below, so both get hue
        // and saturation 0.
        if (!(range > 0f))
        {
            return new Hsv(0f, 0f, value);
        }

        var hueSixths = value == r ? (g - b) / range : value == g ? 2f + (b - r) / range : 4f + (r - g) / range;
        return new Hsv((hueSixths < 0f ? hueSixths + 6f : hueSixths) / 6f, range / value, value);
    }

    /// <summary>
    /// Interpolates between two colours along the shorter way around the colour circle. The result is opaque.
    /// </summary>
    public static Color Lerp(Hsv from, Hsv to, float fraction)
    {
        var hueDistance = to.Hue - from.Hue;
        // From 0.9 to 0.1, the distance -0.8 becomes 0.2, so halfway the hue is 1, which
        // GetChannel wraps to 0.
        hueDistance = hueDistance > 0.5f ? hueDistance - 1f : hueDistance < -0.5f ? hueDistance + 1f : hueDistance;
        return new Hsv(
            from.Hue + hueDistance * fraction,
            from.Saturation + (to.Saturation - from.Saturation) * fraction,
            from.Value + (to.Value - from.Value) * fraction).ToColor();
    }

    private Color ToColor() => new(GetChannel(5f), GetChannel(3f), GetChannel(1f));

    private float GetChannel(float offset)
    {
        var hueSixths = offset + Hue * 6f;
        hueSixths -= 6f * MathF.Floor(hueSixths / 6f);
        return Value * (1f - Saturation * Maths.Clamp01(MathF.Min(hueSixths, 4f - hueSixths)));
    }
}
