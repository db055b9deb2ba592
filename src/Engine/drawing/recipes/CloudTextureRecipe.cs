/*
 * Fills a square picture with layered noise, one parallel task per row. Tasks share only the
 * picture, in which they write separate pixels.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>White, seamlessly repeating cloud texture for fog and smoke.</summary>
public sealed record CloudTextureRecipe(int Seed = 1)
{
    public Picture Paint(int size = 256)
    {
        var image = new Picture(size, size);
        Parallel.For(0, size, y =>
        {
            for (var x = 0; x < size; x++)
            {
                // Blend four patterns so that opposite edges match.
                var (u, v) = (x / (float)size, y / (float)size);
                var (sinX, cosX) = PortableMath.SinCos(u * MathF.PI / 2f);
                var (sinY, cosY) = PortableMath.SinCos(v * MathF.PI / 2f);
                // Each shifted sample takes over as its coordinate nears 1: with v = 0, the value
                // goes from GetNoise(0, 0) to GetNoise(1 - 1, 0), so the picture continues at its
                // own start. Squared weights sum to 1, so the middle doesn't become much flatter.
                var value = cosX * cosY * GetNoise(u, v) + sinX * cosY * GetNoise(u - 1f, v)
                    + cosX * sinY * GetNoise(u, v - 1f) + sinX * sinY * GetNoise(u - 1f, v - 1f);
                var shade = Maths.Clamp01(0.5f + value * 0.9f);
                image[x, y] = new Color(shade, shade, shade, shade);
            }
        });
        return image;
    }

    private float GetNoise(float u, float v) => Noise.SumOctaves(new Vector3(u, v, 0.5f) * 4f, 5, Seed);
}
