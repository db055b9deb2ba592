using System.Numerics;

namespace FleetEngine;

/// <summary>Craters of several sizes on a sphere, as relative heights.</summary>
internal readonly struct CraterField(int seed)
{
    private const int SizeCount = 4;

    /// <summary>Height in a direction: -1 on the floor of a crater, up to 1 on its rim, 0 between craters.</summary>
    public float GetHeight(Vector3 direction)
    {
        var (sum, frequency) = (0f, 3.1f);
        for (var size = 0; size < SizeCount; size++)
        {
            sum += GetCraterHeight(direction * frequency, seed + size) * (1f - size * 0.16f);
            frequency *= 1.9f;
        }

        return Math.Clamp(sum, -1f, 1f);
    }

    private static float GetCraterHeight(Vector3 position, int seed)
    {
        int x = (int)MathF.Floor(position.X), y = (int)MathF.Floor(position.Y), z = (int)MathF.Floor(position.Z);
        var height = 0f;
        for (var i = 0; i < 27; i++)
        {
            var (cx, cy, cz) = (x + i % 3 - 1, y + i / 3 % 3 - 1, z + i / 9 - 1);
            var hash = Noise.Hash(cx, cy, cz, seed);
            if ((hash >> 30) > 1)
            {
                continue;
            }

            var center = new Vector3(cx, cy, cz) + new Vector3(hash & 1023, hash >> 10 & 1023, hash >> 20 & 1023) / 1023f;
            var radius = 0.25f + (hash >> 5 & 255) / 255f * 0.45f;
            var relativeDistance = Vector3.Distance(position, center) / radius;
            if (relativeDistance < 1.25f)
            {
                // Flat floor, steep wall, and a rim that slopes outwards.
                var craterHeight = relativeDistance < 1f ? Maths.Lerp(
                    -0.7f, 0.9f, Maths.Clamp01((relativeDistance - 0.6f) / 0.4f)) : (1.25f - relativeDistance) * 3.6f;
                height = MathF.Abs(craterHeight) > MathF.Abs(height) ? craterHeight : height;
            }
        }

        return height;
    }
}
