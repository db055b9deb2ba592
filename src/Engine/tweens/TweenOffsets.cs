using System.Numerics;

namespace FleetEngine;

/// <summary>Creates the offsets of shake and punch tweens. The last offset is always zero.</summary>
internal static class TweenOffsets
{
    public static Vector3[] CreateShake(float duration, Vector3 strength, int vibrato, float randomness, bool fadeOut)
    {
        var offsets = CreateOffsets(duration, vibrato);
        strength = Vector3.Abs(strength);
        var maxDistance = strength.Length();
        var random = RandomSource.Effects;
        var angle = random.Range(0f, 360f);
        for (var i = 0; i < offsets.Length - 1; i++)
        {
            // Each swing goes roughly in the opposite direction, with random deviation in two axes.
            angle += 180f + random.Range(-randomness, randomness);
            var direction = Vector3.Transform(Maths.Right, Maths.AngleAxis(angle, Maths.Forward));
            direction = Vector3.Transform(direction, Maths.AngleAxis(random.Range(-randomness, randomness), Maths.Up));
            var weight = fadeOut ? 1f - (float)i / offsets.Length : 1f;
            offsets[i] = Vector3.Clamp(direction * maxDistance, -strength, strength) * weight;
        }

        return offsets;
    }

    public static Vector3[] CreatePunch(float duration, Vector3 amount, int vibrato, float elasticity)
    {
        var offsets = CreateOffsets(duration, vibrato);
        for (var i = 0; i < offsets.Length - 1; i++)
        {
            var sign = i % 2 == 0 ? 1f : -Maths.Clamp01(elasticity);
            offsets[i] = amount * sign * (1f - (float)i / offsets.Length);
        }

        return offsets;
    }

    /// <summary>Allocates one offset per swing, at least two. The last one stays zero.</summary>
    private static Vector3[] CreateOffsets(float duration, int vibrato) =>
        new Vector3[Math.Max(2, Maths.ToInt(vibrato * duration))];
}
