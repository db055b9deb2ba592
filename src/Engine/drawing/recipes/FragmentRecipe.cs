using System.Numerics;

namespace FleetEngine;

/// <summary>
/// One of the pieces into which a hull or rock breaks, relative to the piece's own centre. All pieces at their original
/// positions form the complete object.
/// </summary>
public sealed record FragmentRecipe
{
    /// <summary>Random offset of the centres, as a fraction of the distance between them.</summary>
    private const float Jitter = 0.3f;

    /// <summary>Colours of the broken sides. The edges of a broken hull glow.</summary>
    private static readonly (Color Edge, Color Inside) hullColors = (
        Color.Hex("#FF8A3C") with { A = 0.9f }, Color.Hex("#3A2A28") with { A = 0.25f });

    private static readonly (Color Edge, Color Inside) rockColors = (
        Color.Hex("#9A8E82") with { A = 0f }, Color.Hex("#857A70") with { A = 0f });

    public HullRecipe? Hull { get; init; }

    /// <summary>The rock to break, used if <see cref="Hull"/> is null.</summary>
    public RockRecipe? Rock { get; init; }

    /// <summary>Total number of pieces.</summary>
    public int Count { get; init; } = 8;

    /// <summary>Index of this piece, starting at 0.</summary>
    public int Number { get; init; }

    /// <summary>Position of the piece's centre in the complete object.</summary>
    public Vector3 Middle => GetCenter(Number);

    public Mesh BuildMesh(string name)
    {
        var center = Middle;

        // Each point belongs to the piece with the nearest centre (Voronoi cells).
        Plane[] cutPlanes =
        [
            .. Enumerable.Range(0, Count).Where(fragment => fragment != Number).Select(fragment =>
            {
                var offset = GetCenter(fragment) - center;
                return new Plane(Vector3.Normalize(offset), -offset.Length() / 2f);
            }),
        ];
        var (edge, inside) = Hull is null ? rockColors : hullColors;
        var builder = new MeshBuilder(cutPlanes)
        {
            Place = Matrix4x4.CreateTranslation(-center), BreakColor = edge, Inside = inside,
        };
        return (Hull?.BuildMesh(name, builder) ?? Rock?.BuildMesh(name, builder))
            ?? throw new InvalidDataException("it names no object to break");
    }

    private Vector3 GetCenter(int fragment)
    {
        var random = new RandomSource(fragment);
        var position = (fragment + 0.5f + random.Range(-Jitter, Jitter)) / Count - 0.5f;
        if (Hull is { } hull)
        {
            // Distribute the centres from stern to bow, on alternating sides.
            var side = fragment % 2 == 0 ? 1f : -1f;
            return new Vector3(
                side * hull.Width * random.Range(0.2f, 0.4f), hull.Height * random.Range(-0.3f, 0.3f), position * hull.Length);
        }

        // Distribute the centres evenly around the middle of a sphere.
        var (sin, cos) = PortableMath.SinCos(fragment * 2.4f);
        var ring = MathF.Sqrt(1f - 4f * position * position);
        return new Vector3(cos * ring, position * 2f, sin * ring) * 0.5f;
    }
}
