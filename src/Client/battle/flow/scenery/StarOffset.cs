using System.Numerics;

namespace FleetClient;

/// <summary>How far a picture that repeats without end has wandered.</summary>
internal static class StarOffset
{
    /// <param name="speed">Widths of the picture in a second.</param>
    public static Vector2 Advance(Vector2 offset, Vector2 speed, float seconds) => new(
        LoopAndClampValue(offset.X + speed.X * seconds), LoopAndClampValue(offset.Y + speed.Y * seconds));

    /// <summary>From 0 up to 1, without 1.</summary>
    private static float LoopAndClampValue(float input)
    {
        var rest = input % 1f;
        rest = rest < 0f ? rest + 1f : rest;

        // What lies next to nothing below 0 comes out as 1.
        return rest < 1f ? rest : 0f;
    }
}
