using System.Numerics;

namespace FleetEngine;

/// <summary>
/// The surface of a planet for the shader "Scene/Planet", as a map with the poles at its edges: colours, and in alpha
/// how much sunlight the sea throws back. The lights of its cities come as a second map with a channel for each stage.
/// </summary>
public sealed record PlanetRecipe
{
    /// <summary>The height over which water turns into land, so that coasts have no steps.</summary>
    private const float Beach = 0.016f;

    public int Seed { get; init; } = 3;

    /// <summary>The share of the surface under water, about; 0 for a dry world.</summary>
    public float Sea { get; init; } = 0.55f;

    public Color DeepSea { get; init; } = Color.Hex("#0B2A4A");

    public Color Shore { get; init; } = Color.Hex("#1F6C88");

    public Color Plain { get; init; } = Color.Hex("#5C7A58");

    public Color Height { get; init; } = Color.Hex("#9A8A72");

    public Color Ice { get; init; } = Color.Hex("#E4EEF6");

    public Picture PaintSurface(int width = 1024) => Paint(width, SurfaceAt);

    public Picture PaintLights(int width = 1024) => Paint(width, LightsAt);

    private static Picture Paint(int width, Func<Vector3, Color> colorAt)
    {
        var picture = new Picture(width, width / 2);
        Parallel.For(0, picture.Height, y =>
        {
            var (height, ring) = MathF.SinCos(((y + 0.5f) / picture.Height - 0.5f) * MathF.PI);
            for (var x = 0; x < width; x++)
            {
                var (sin, cos) = MathF.SinCos((x + 0.5f) / width * MathF.Tau);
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
        var ground = Color.Lerp(Plain, Height, Maths.Clamp01(land * 3.2f + grain)) * (1f + grain);
        var coast = Maths.Clamp01(land / Beach + 0.5f);
        return Color.Lerp(Color.Lerp(water, ground, coast), Ice, cold) with
        {
            A = Maths.Lerp(1f - cold, 0.05f, coast),
        };
    }

    /// <summary>
    /// Towns stand on low land; each channel is a wave of settling, the first the oldest and densest.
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
