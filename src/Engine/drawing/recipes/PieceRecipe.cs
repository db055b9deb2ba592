using System.Numerics;

namespace FleetEngine;

/// <summary>
/// One of the pieces into which a hull or rock breaks, relative to the piece's own centre. All pieces at their original
/// positions form the complete object.
/// </summary>
public sealed record PieceRecipe
{
    /// <summary>Random offset of the centres, as a fraction of the distance between them.</summary>
    private const float Jitter = 0.3f;

    /// <summary>Colours of the broken sides. The edges of a broken hull glow.</summary>
    private static readonly (Color Edge, Color Inside) metal = (
        Color.Hex("#FF8A3C") with { A = 0.9f }, Color.Hex("#3A2A28") with { A = 0.25f });

    private static readonly (Color Edge, Color Inside) stone = (
        Color.Hex("#9A8E82") with { A = 0f }, Color.Hex("#857A70") with { A = 0f });

    public HullRecipe? Hull { get; init; }

    /// <summary>The rock to break, used if <see cref="Hull"/> is null.</summary>
    public RockRecipe? Rock { get; init; }

    /// <summary>Total number of pieces.</summary>
    public int Count { get; init; } = 8;

    /// <summary>Index of this piece, starting at 0.</summary>
    public int Number { get; init; }

    /// <summary>Position of the piece's centre in the complete object.</summary>
    public Vector3 Middle => MiddleOf(Number);

    public Mesh Build(string name)
    {
        var own = Middle;

        // Each point belongs to the piece with the nearest centre (Voronoi cells).
        Plane[] cuts =
        [
            .. Enumerable.Range(0, Count).Where(other => other != Number).Select(other =>
            {
                var way = MiddleOf(other) - own;
                return new Plane(Vector3.Normalize(way), -way.Length() / 2f);
            }),
        ];
        var (edge, inside) = Hull is null ? stone : metal;
        var builder = new MeshBuilder(cuts)
        {
            Place = Matrix4x4.CreateTranslation(-own), Torn = edge, Inside = inside,
        };
        return (Hull?.Build(name, builder) ?? Rock?.Build(name, builder))
            ?? throw new InvalidDataException("it names no object to break");
    }

    private Vector3 MiddleOf(int piece)
    {
        var random = new RandomSource(piece);
        var along = (piece + 0.5f + random.Range(-Jitter, Jitter)) / Count - 0.5f;
        if (Hull is { } hull)
        {
            // Distribute the centres from stern to bow, on alternating sides.
            var side = piece % 2 == 0 ? 1f : -1f;
            return new Vector3(
                side * hull.Width * random.Range(0.2f, 0.4f), hull.Height * random.Range(-0.3f, 0.3f), along * hull.Length);
        }

        // Distribute the centres evenly around the middle of a sphere.
        var (sin, cos) = PortableMath.SinCos(piece * 2.4f);
        var ring = MathF.Sqrt(1f - 4f * along * along);
        return new Vector3(cos * ring, along * 2f, sin * ring) * 0.5f;
    }
}
