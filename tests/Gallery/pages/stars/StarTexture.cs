using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Generates seamless star textures.</summary>
internal static class StarTexture
{
    private const int Size = 512;
    private const int FlickerSize = 128;

    /// <param name="background">Background colour.</param>
    public static Picture Paint(int count, int radius, Color background)
    {
        var (random, picture) = (new RandomSource(radius), new Picture(Size, Size));
        Array.Fill(picture.Pixels, background);
        for (var star = 0; star < count; star++)
        {
            var (x, y, brightness) = (random.Range(0, Size), random.Range(0, Size), random.Range(0.25f, 1f));
            var color = Color.Lerp(Color.Hex("#9CC4FF"), Color.Hex("#FFE3B8"), random.Value);
            for (var dy = -radius; dy <= radius; dy++)
            {
                for (var dx = -radius; dx <= radius; dx++)
                {
                    var fraction = MathF.Max(0f, 1f - MathF.Sqrt(dx * dx + dy * dy) / (radius + 0.5f));
                    picture[(x + dx + Size) % Size, (y + dy + Size) % Size] =
                        Color.Lerp(background, color, brightness * fraction * fraction);
                }
            }
        }

        return picture;
    }

    /// <summary>Brightness mask that makes stars flicker while it scrolls.</summary>
    public static Picture PaintFlicker()
    {
        var picture = new Picture(FlickerSize, FlickerSize);
        for (var y = 0; y < FlickerSize; y++)
        {
            for (var x = 0; x < FlickerSize; x++)
            {
                // Samples the noise along a circle for each axis, so that the texture is seamless.
                var (east, north) = (x * MathF.Tau / FlickerSize, y * MathF.Tau / FlickerSize);
                var position = new Vector3(MathF.Cos(east), MathF.Sin(east), MathF.Cos(north)) * 3f
                    + new Vector3(MathF.Sin(north));
                picture[x, y] = Color.White * Maths.Clamp01(0.5f + Noise.SumOctaves(position, 3));
            }
        }

        return picture;
    }
}
