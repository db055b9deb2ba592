using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Paints nebulae for the shader "Scene/Space". The texture maps the whole sky to a square in octahedral projection.
/// </summary>
public sealed record NebulaRecipe
{
    public int Seed { get; init; } = 1;

    public Color Deep { get; init; } = Color.Hex("#040813");

    public Color Haze { get; init; } = Color.Hex("#10325A");

    public Color Cloud { get; init; } = Color.Hex("#2F7FA8");

    public Color Ember { get; init; } = Color.Hex("#8A3F70");

    /// <summary>Colour of the galactic band (like the Milky Way) around the sky. Transparent for none.</summary>
    public Color Band { get; init; } = Color.Clear;

    /// <summary>Direction perpendicular to the plane of the band.</summary>
    public Vector3 Pole { get; init; } = new(0.5f, 0.7f, 0.52f);

    public Picture Paint(int size = 512)
    {
        var picture = new Picture(size, size);
        Parallel.For(0, size, y =>
        {
            for (var x = 0; x < size; x++)
            {
                picture[x, y] = GetColor(GetDirection((x + 0.5f) / size, (y + 0.5f) / size));
            }
        });
        return picture;
    }

    private static Vector3 GetDirection(float u, float v)
    {
        float x = u * 2f - 1f, y = v * 2f - 1f, up = 1f - MathF.Abs(x) - MathF.Abs(y);
        return Vector3.Normalize(up >= 0f
            ? new Vector3(x, up, y)
            : new Vector3(MathF.CopySign(1f - MathF.Abs(y), x), up, MathF.CopySign(1f - MathF.Abs(x), y)));
    }

    private Color32 GetColor(Vector3 direction)
    {
        // Distort the position by a coarser noise, which stretches the clouds into strands.
        var warp = new Vector3(Noise.SumOctaves(direction * 1.7f, 3, Seed), Noise.SumOctaves(direction * 1.7f, 3, Seed + 9),
            Noise.SumOctaves(direction * 1.7f, 3, Seed + 17));
        var haze = Maths.Clamp01(0.5f + Noise.SumOctaves(direction * 1.1f, 3, Seed + 31) * 1.1f);
        var cloud = Maths.Clamp01(0.32f + Noise.SumOctaves(direction * 1.6f + warp * 1.4f, 6, Seed + 47) * 1.5f) * haze;
        var ember = Maths.Clamp01(Noise.SumOctaves(direction * 1.3f + warp, 4, Seed + 71) * 1.8f - 0.15f) * cloud;
        var dust = Maths.Clamp01(0.9f + Noise.SumOctaves(direction * 3f + warp * 2f, 5, Seed + 91) * 1.4f);
        var color = Color.Lerp(Deep, Haze, haze * 0.7f);
        color = Color.Lerp(color, Cloud, cloud * cloud * 1.1f);
        color = Color.Lerp(color, Ember, ember * 0.9f);
        color = Color.Lerp(Deep, color, dust);
        return (Band.A > 0f ? Color.Lerp(color, Band, GetBandBrightness(direction, warp)) : color) with { A = 1f };
    }

    /// <summary>
    /// Brightness of the galactic band. Highest along its middle, where it is partly covered by dust lanes.
    /// </summary>
    private float GetBandBrightness(Vector3 direction, Vector3 warp)
    {
        var bandDistance = Vector3.Dot(direction, Vector3.Normalize(Pole)) + warp.X * 0.22f;
        var glow = PortableMath.Exp(-bandDistance * bandDistance * 16f) * (
            0.55f + Noise.SumOctaves(direction * 2.3f + warp, 5, Seed + 111) * 1.1f);
        var dustLane = PortableMath.Exp(-bandDistance * bandDistance * 160f)
            * Maths.Clamp01(0.75f + Noise.SumOctaves(direction * 4f + warp * 1.5f, 5, Seed + 131) * 2.2f);
        return Maths.Clamp01(glow) * (1f - 0.85f * dustLane);
    }
}
