using System.Numerics;

namespace FleetEngine;

/// <summary>A white cloud pattern that repeats without seams, for fog and smoke.</summary>
public sealed record CloudRecipe(int Seed = 1)
{
    public Picture Paint(int size = 256)
    {
        var picture = new Picture(size, size);
        Parallel.For(0, size, y =>
        {
            for (var x = 0; x < size; x++)
            {
                // A walk on two circles at once comes back to where it began on both axes.
                var (sinX, cosX) = MathF.SinCos(x / (float)size * MathF.Tau);
                var (sinY, cosY) = MathF.SinCos(y / (float)size * MathF.Tau);
                var value = Noise.Layers(new Vector3(cosX, sinX, cosY) * 1.2f, 5, Seed)
                    + Noise.Layers(new Vector3(cosY, sinY, sinX) * 1.2f, 5, Seed + 20);
                var shade = Maths.Clamp01(0.5f + value * 0.9f);
                picture[x, y] = new Color(shade, shade, shade, shade);
            }
        });
        return picture;
    }
}
