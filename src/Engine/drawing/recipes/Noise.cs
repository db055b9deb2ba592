using System.Numerics;

namespace FleetEngine;

/// <summary>Smooth 3D noise for clouds, terrain and other textures. Depends only on position and seed.</summary>
public static class Noise
{
    /// <summary>Returns a value from about -1 to 1, which changes over a distance of about 1.</summary>
    public static float Sample(Vector3 position, int seed = 0)
    {
        int x = (int)MathF.Floor(position.X), y = (int)MathF.Floor(position.Y), z = (int)MathF.Floor(position.Z);
        var f = position - new Vector3(x, y, z);
        var s = f * f * f * (f * (f * 6f - new Vector3(15f)) + new Vector3(10f));
        return Lerp(
            Lerp(Lerp(GetCornerValue(0, 0, 0), GetCornerValue(1, 0, 0), s.X),
                Lerp(GetCornerValue(0, 1, 0), GetCornerValue(1, 1, 0), s.X), s.Y),
            Lerp(Lerp(GetCornerValue(0, 0, 1), GetCornerValue(1, 0, 1), s.X),
                Lerp(GetCornerValue(0, 1, 1), GetCornerValue(1, 1, 1), s.X), s.Y),
            s.Z) * 1.5f;

        float GetCornerValue(int dx, int dy, int dz)
        {
            var hash = Hash(x + dx, y + dy, z + dz, seed);
            var gradient = new Vector3(hash & 1023, hash >> 10 & 1023, hash >> 20 & 1023) / 511.5f - Vector3.One;
            return Vector3.Dot(gradient, f - new Vector3(dx, dy, dz));
        }
    }

    /// <summary>Sum of several octaves of noise, each with half the size and strength of the previous one.</summary>
    public static float SumOctaves(Vector3 position, int octaves, int seed = 0)
    {
        float sum = 0f, amplitude = 0.5f;
        for (var i = 0; i < octaves; i++)
        {
            sum += Sample(position, seed + i) * amplitude;
            position *= 2.03f;
            amplitude /= 2f;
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

    private static float Lerp(float a, float b, float fraction) => a + (b - a) * fraction;
}
