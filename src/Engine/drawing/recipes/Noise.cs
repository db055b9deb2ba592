using System.Numerics;

namespace FleetEngine;

/// <summary>Smooth 3D noise for clouds, terrain and other textures. Depends only on position and seed.</summary>
public static class Noise
{
    /// <summary>Returns a value from about -1 to 1, which changes over a distance of about 1.</summary>
    public static float At(Vector3 place, int seed = 0)
    {
        int x = (int)MathF.Floor(place.X), y = (int)MathF.Floor(place.Y), z = (int)MathF.Floor(place.Z);
        var f = place - new Vector3(x, y, z);
        var s = f * f * f * (f * (f * 6f - new Vector3(15f)) + new Vector3(10f));
        return Mix(
            Mix(Mix(Slope(0, 0, 0), Slope(1, 0, 0), s.X), Mix(Slope(0, 1, 0), Slope(1, 1, 0), s.X), s.Y),
            Mix(Mix(Slope(0, 0, 1), Slope(1, 0, 1), s.X), Mix(Slope(0, 1, 1), Slope(1, 1, 1), s.X), s.Y),
            s.Z) * 1.5f;

        float Slope(int dx, int dy, int dz)
        {
            var hash = Hash(x + dx, y + dy, z + dz, seed);
            var way = new Vector3(hash & 1023, hash >> 10 & 1023, hash >> 20 & 1023) / 511.5f - Vector3.One;
            return Vector3.Dot(way, f - new Vector3(dx, dy, dz));
        }
    }

    /// <summary>Sum of several octaves of noise, each with half the size and strength of the previous one.</summary>
    public static float Layers(Vector3 place, int layers, int seed = 0)
    {
        float sum = 0f, strength = 0.5f;
        for (var i = 0; i < layers; i++)
        {
            sum += At(place, seed + i) * strength;
            place *= 2.03f;
            strength /= 2f;
        }

        return sum;
    }

    /// <summary>Random bits for integer coordinates.</summary>
    public static uint Hash(int x, int y, int z, int seed)
    {
        var hash = (uint)x * 0x8DA6B343u ^ (uint)y * 0xD8163841u ^ (uint)z * 0xCB1AB31Fu ^ (uint)seed * 0x9E3779B9u;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6Du;
        hash = (hash ^ hash >> 12) * 0x297A2D39u;
        return hash ^ hash >> 15;
    }

    private static float Mix(float a, float b, float share) => a + (b - a) * share;
}
