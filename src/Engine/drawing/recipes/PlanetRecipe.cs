using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Paints planet textures for the shader "Scene/Planet" in equirectangular projection: the surface colours, with the
/// reflection of sunlight in alpha, and the lights of cities, with one channel per stage of settlement.
/// </summary>
public sealed record PlanetRecipe
{
    /// <summary>Height range over which water blends into land, for smooth coasts.</summary>
    private const float Beach = 0.016f;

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

    public Picture PaintSurface(int width = 1024) => Paint(width, SurfaceAt);

    public Picture PaintLights(int width = 1024) => Paint(width, LightsAt);

    private static Picture Paint(int width, Func<Vector3, Color> colorAt)
    {
        var picture = new Picture(width, width / 2);
        Parallel.For(0, picture.Height, y =>
        {
            var (height, ring) = PortableMath.SinCos(((y + 0.5f) / picture.Height - 0.5f) * MathF.PI);
            for (var x = 0; x < width; x++)
            {
                var (sin, cos) = PortableMath.SinCos((x + 0.5f) / width * MathF.Tau);
                picture[x, y] = colorAt(new Vector3(cos * ring, height, sin * ring));
            }
        });
        return picture;
    }

    private float LandAt(Vector3 way) => Noise.Layers(way * 1.6f, 7, Seed) + 0.5f - Sea;

    private Color SurfaceAt(Vector3 way)
    {
        var land = LandAt(way);
        var grain = Noise.Layers(way * 14f, 3, Seed + 40) * 0.25f;
        var cold = Maths.Clamp01((MathF.Abs(way.Y) + grain * 0.4f - 0.78f) * 7f);
        var water = Color.Lerp(Shore, DeepSea, Maths.Clamp01(-land * 5f));
        var dents = Craters > 0f ? new CraterField(Seed + 150).At(way) * Craters : 0f;
        var relief = Sea == 0f ? land * 2.4f - 0.7f : land * 3.2f;
        var ground = Color.Lerp(Plain, Height, Maths.Clamp01(relief + grain)) * (1f + grain + dents);
        var coast = Maths.Clamp01(land / Beach + 0.5f);
        var clouds = CloudsAt(way);
        return Color.Lerp(Color.Lerp(Color.Lerp(water, ground, coast), Ice, cold), Cloud, clouds) with
        {
            A = Maths.Lerp(1f - cold, 0.05f, coast) * (1f - clouds),
        };
    }

    private float CloudsAt(Vector3 way)
    {
        if (Clouds <= 0f)
        {
            return 0f;
        }

        // Stretch the clouds along the latitudes, and distort them into swirls.
        var whirl = new Vector3(Noise.Layers(way * 2.4f, 4, Seed + 101), Noise.Layers(way * 2.4f, 4, Seed + 111), 0f);
        if (HasBands)
        {
            var height = way.Y * 5f + whirl.X * 0.7f;
            return Maths.Clamp01(Clouds + Noise.Layers(new Vector3(whirl.Y * 0.6f, height, 0.5f), 5, Seed + 121) * 1.5f);
        }

        var place = new Vector3(way.X, way.Y * 1.8f, way.Z) * 1.9f + whirl * 1.5f;
        var cover = Noise.Layers(place, 7, Seed + 131) * 1.6f + Clouds - 0.5f;
        return Maths.Clamp01(cover * 2.2f) * 0.94f;
    }

    /// <summary>
    /// Cities are on low land. Each channel is a stage of settlement; the first is the oldest and densest.
    /// </summary>
    private Color LightsAt(Vector3 way)
    {
        var land = LandAt(way);
        if (land is < 0.01f or > 0.3f || MathF.Abs(way.Y) > 0.8f)
        {
            return Color.Clear;
        }

        return new Color(Town(0), Town(1), Town(2), Town(3));

        float Town(int stage)
        {
            var region = Maths.Clamp01(Noise.Layers(way * (3f + stage), 3, Seed + 60 + stage * 7) * 4f - 0.3f);
            var spots = Maths.Clamp01(Noise.Layers(way * 42f, 2, Seed + 80 + stage) * 3.2f - 0.55f);
            return region * spots;
        }
    }
}
