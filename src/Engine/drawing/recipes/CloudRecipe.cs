/*
 * Paints a square picture from layered noise. Rows are computed in parallel, which works because
 * each one writes only its own pixels.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>White, seamlessly repeating cloud texture for fog and smoke.</summary>
public sealed record CloudRecipe(int Seed = 1)
{
    public Picture Paint(int size = 256)
    {
        var picture = new Picture(size, size);
        Parallel.For(0, size, y =>
        {
            for (var x = 0; x < size; x++)
            {
                // Blend four patterns so that opposite edges match.
                var (right, up) = (x / (float)size, y / (float)size);
                var (sinX, cosX) = PortableMath.SinCos(right * MathF.PI / 2f);
                var (sinY, cosY) = PortableMath.SinCos(up * MathF.PI / 2f);
                // With up = 0, the value is At(0, 0) at right = 0 and approaches At(1 - 1, 0), the
                // same point, towards right = 1. The squares of the weights add up to 1, which
                // keeps the contrast about even across the picture.
                var value = cosX * cosY * At(right, up) + sinX * cosY * At(right - 1f, up)
                    + cosX * sinY * At(right, up - 1f) + sinX * sinY * At(right - 1f, up - 1f);
                var shade = Maths.Clamp01(0.5f + value * 0.9f);
                picture[x, y] = new Color(shade, shade, shade, shade);
            }
        });
        return picture;
    }

    private float At(float right, float up) => Noise.Layers(new Vector3(right, up, 0.5f) * 4f, 5, Seed);
}
