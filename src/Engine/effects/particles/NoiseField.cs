using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Smooth, deterministic noise that returns a vector for each position and changes about once per unit.
/// </summary>
internal static class NoiseField
{
    /// <summary>Returns a vector with components from -1 to 1.</summary>
    /// <param name="dimensions">Number of axes along which the noise varies, from 1 to 3. Fewer are faster.</param>
    public static Vector3 Sample(Vector3 position, int dimensions)
    {
        var cell = new Vector3(MathF.Floor(position.X), MathF.Floor(position.Y), MathF.Floor(position.Z));
        var cellOffset = position - cell;
        var blend = cellOffset * cellOffset * (new Vector3(3f) - 2f * cellOffset);
        var (x, y, z) = ((int)cell.X, (int)cell.Y, (int)cell.Z);
        return dimensions switch
        {
            1 => InterpolateGradients(x, 0, 0, blend.X),
            2 => Vector3.Lerp(InterpolateGradients(x, 0, z, blend.X), InterpolateGradients(x, 0, z + 1, blend.X), blend.Z),
            _ => Vector3.Lerp(
                Vector3.Lerp(InterpolateGradients(x, y, z, blend.X), InterpolateGradients(x, y + 1, z, blend.X), blend.Y),
                Vector3.Lerp(InterpolateGradients(x, y, z + 1, blend.X), InterpolateGradients(x, y + 1, z + 1, blend.X), blend.Y),
                blend.Z),
        };
    }

    private static Vector3 InterpolateGradients(int x, int y, int z, float blend) =>
        Vector3.Lerp(GetGradient(x, y, z), GetGradient(x + 1, y, z), blend);

    private static Vector3 GetGradient(int x, int y, int z)
    {
        var hash = Noise.Hash(x, y, z, seed: 0);
        return new Vector3(hash & 1023, hash >> 10 & 1023, hash >> 20 & 1023) * (2f / 1023f) - Vector3.One;
    }
}
