using System.Numerics;

namespace FleetEngine;

/// <summary>Craters of several sizes on a sphere, as relative heights.</summary>
internal readonly struct CraterField(int seed)
{
    private const int Sizes = 4;

    /// <summary>Height in a direction: -1 on the floor of a crater, up to 1 on its rim, 0 between craters.</summary>
    public float At(Vector3 way)
    {
        var (sum, cells) = (0f, 3.1f);
        for (var size = 0; size < Sizes; size++)
        {
            sum += Nearest(way * cells, seed + size) * (1f - size * 0.16f);
            cells *= 1.9f;
        }

        return Math.Clamp(sum, -1f, 1f);
    }

    private static float Nearest(Vector3 place, int seed)
    {
        int x = (int)MathF.Floor(place.X), y = (int)MathF.Floor(place.Y), z = (int)MathF.Floor(place.Z);
        var found = 0f;
        for (var i = 0; i < 27; i++)
        {
            var (cx, cy, cz) = (x + i % 3 - 1, y + i / 3 % 3 - 1, z + i / 9 - 1);
            var hash = Noise.Hash(cx, cy, cz, seed);
            if ((hash >> 30) > 1)
            {
                continue;
            }

            var middle = new Vector3(cx, cy, cz) + new Vector3(hash & 1023, hash >> 10 & 1023, hash >> 20 & 1023) / 1023f;
            var radius = 0.25f + (hash >> 5 & 255) / 255f * 0.45f;
            var away = Vector3.Distance(place, middle) / radius;
            if (away < 1.25f)
            {
                // Flat floor, steep wall, and a rim that slopes outwards.
                var depth = away < 1f ? Maths.Lerp(-0.7f, 0.9f, Maths.Clamp01((away - 0.6f) / 0.4f)) : (1.25f - away) * 3.6f;
                found = MathF.Abs(depth) > MathF.Abs(found) ? depth : found;
            }
        }

        return found;
    }
}
