using System.Numerics;

namespace FleetClient;

/// <summary>Offset of a repeating texture that moves.</summary>
internal static class StarOffset
{
    /// <summary>Moves a texture offset at a constant speed, wrapped to the range from 0 to 1.</summary>
    /// <param name="speed">Texture widths per second.</param>
    public static Vector2 Advance(Vector2 offset, Vector2 speed, float seconds) => new(
        LoopAndClampValue(offset.X + speed.X * seconds), LoopAndClampValue(offset.Y + speed.Y * seconds));

    /// <summary>Wraps a value to the range from 0 to 1, without 1.</summary>
    private static float LoopAndClampValue(float input)
    {
        var rest = input % 1f;
        rest = rest < 0f ? rest + 1f : rest;

        // For tiny negative values the addition above is rounded to 1.
        return rest < 1f ? rest : 0f;
    }
}
