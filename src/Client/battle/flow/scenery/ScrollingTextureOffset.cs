using System.Numerics;

namespace FleetClient;

/// <summary>Offset of a repeating texture that moves.</summary>
internal static class ScrollingTextureOffset
{
    /// <summary>Moves a texture offset at a constant speed, wrapped to the range from 0 to 1.</summary>
    /// <param name="speed">Texture widths per second.</param>
    public static Vector2 Advance(Vector2 offset, Vector2 speed, float seconds) => new(
        WrapToUnitRange(offset.X + speed.X * seconds), WrapToUnitRange(offset.Y + speed.Y * seconds));

    /// <summary>Wraps a value to the range from 0 to 1, without 1.</summary>
    private static float WrapToUnitRange(float input)
    {
        var fraction = input % 1f;
        fraction = fraction < 0f ? fraction + 1f : fraction;

        // For tiny negative values the addition above is rounded to 1.
        return fraction < 1f ? fraction : 0f;
    }
}
