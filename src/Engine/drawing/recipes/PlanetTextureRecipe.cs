using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Paints planet textures for the shader "Scene/Planet" in equirectangular projection: the surface colours, with the
/// reflection of sunlight in alpha, and the lights of cities, with one channel per stage of settlement.
/// </summary>
public sealed record PlanetTextureRecipe
{
    /// <summary>Height range over which water blends into land, for smooth coasts.</summary>
    private const float CoastBlendRange = 0.016f;

    public int Seed { get; init; } = 3;

    /// <summary>Approximate fraction of the surface that is covered by water. 0 for a dry planet.</summary>
    public float Sea { get; init; } = 0.55f;

    public Color DeepSea { get; init; } = Color.Hex("#0B2A4A");

    public Color Shore { get; init; } = Color.Hex("#1F6C88");

    public Color Plain { get; init; } = Color.Hex("#5C7A58");

    public Color Height { get; init; } = Color.Hex("#9A8A72");

    public Color Ice { get; init; } = Color.Hex("#E4EEF6");

    /// <summary>Strength of the craters. 0 for none.</summary>
    public float Craters { get; init; }

    /// <summary>Approximate fraction of the surface that is covered by clouds. 0 for a clear sky.</summary>
    public float Clouds { get; init; }

    /// <summary>True for clouds in bands around the planet, as on gas giants.</summary>
    public bool HasBands { get; init; }

    public Color Cloud { get; init; } = Color.Hex("#DCE6F0");

    public Picture PaintSurface(int width = 1024) => Paint(width, GetSurfaceColor);

    public Picture PaintLights(int width = 1024) => Paint(width, GetLightsColor);

    private static Picture Paint(int width, Func<Vector3, Color> getColor)
    {
        var picture = new Picture(width, width / 2);
        Parallel.For(0, picture.Height, y =>
        {
            var (height, ringRadius) = PortableMath.SinCos(((y + 0.5f) / picture.Height - 0.5f) * MathF.PI);
            for (var x = 0; x < width; x++)
            {
                var (sin, cos) = PortableMath.SinCos((x + 0.5f) / width * MathF.Tau);
                picture[x, y] = getColor(new Vector3(cos * ringRadius, height, sin * ringRadius));
            }
        });
        return picture;
    }

    private float GetLandHeight(Vector3 direction) => Noise.SumOctaves(direction * 1.6f, 7, Seed) + 0.5f - Sea;

    private Color GetSurfaceColor(Vector3 direction)
    {
        var landHeight = GetLandHeight(direction);
        var grain = Noise.SumOctaves(direction * 14f, 3, Seed + 40) * 0.25f;
        var iceFraction = Maths.Clamp01((MathF.Abs(direction.Y) + grain * 0.4f - 0.78f) * 7f);
        var water = Color.Lerp(Shore, DeepSea, Maths.Clamp01(-landHeight * 5f));
        var craterHeight = Craters > 0f ? new CraterField(Seed + 150).GetHeight(direction) * Craters : 0f;
        var relief = Sea == 0f ? landHeight * 2.4f - 0.7f : landHeight * 3.2f;
        var ground = Color.Lerp(Plain, Height, Maths.Clamp01(relief + grain)) * (1f + grain + craterHeight);
        var coast = Maths.Clamp01(landHeight / CoastBlendRange + 0.5f);
        var clouds = GetCloudCover(direction);
        return Color.Lerp(Color.Lerp(Color.Lerp(water, ground, coast), Ice, iceFraction), Cloud, clouds) with
        {
            A = Maths.Lerp(1f - iceFraction, 0.05f, coast) * (1f - clouds),
        };
    }

    private float GetCloudCover(Vector3 direction)
    {
        if (Clouds <= 0f)
        {
            return 0f;
        }

        // Stretch the clouds along the latitudes, and distort them into swirls.
        var swirl =
            new Vector3(Noise.SumOctaves(direction * 2.4f, 4, Seed + 101), Noise.SumOctaves(direction * 2.4f, 4, Seed + 111), 0f);
        if (HasBands)
        {
            var height = direction.Y * 5f + swirl.X * 0.7f;
            return Maths.Clamp01(Clouds + Noise.SumOctaves(new Vector3(swirl.Y * 0.6f, height, 0.5f), 5, Seed + 121) * 1.5f);
        }

        var position = new Vector3(direction.X, direction.Y * 1.8f, direction.Z) * 1.9f + swirl * 1.5f;
        var cover = Noise.SumOctaves(position, 7, Seed + 131) * 1.6f + Clouds - 0.5f;
        return Maths.Clamp01(cover * 2.2f) * 0.94f;
    }

    /// <summary>
    /// Cities are on low land. Each channel is a stage of settlement; the first is the oldest and densest.
    /// </summary>
    private Color GetLightsColor(Vector3 direction)
    {
        var landHeight = GetLandHeight(direction);
        if (landHeight is < 0.01f or > 0.3f || MathF.Abs(direction.Y) > 0.8f)
        {
            return Color.Clear;
        }

        return new Color(GetTownBrightness(0), GetTownBrightness(1), GetTownBrightness(2), GetTownBrightness(3));

        float GetTownBrightness(int stage)
        {
            var region = Maths.Clamp01(Noise.SumOctaves(direction * (3f + stage), 3, Seed + 60 + stage * 7) * 4f - 0.3f);
            var spots = Maths.Clamp01(Noise.SumOctaves(direction * 42f, 2, Seed + 80 + stage) * 3.2f - 0.55f);
            return region * spots;
        }
    }
}
