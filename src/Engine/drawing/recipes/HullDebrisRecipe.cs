/*
 * Builds a slab between two irregular pentagons, plus a smaller box in the break colour towards
 * its underside. The irregularities come from one random sequence started with Seed.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Jagged piece of a hull for debris, about one unit wide. The shape depends on the seed.</summary>
public sealed record HullDebrisRecipe(int Seed = 1)
{
    public Color Paint { get; init; } = Color.Hex("#8C9CB4");

    /// <summary>Colour of the broken side.</summary>
    public Color BreakColor { get; init; } = Color.Hex("#2E3442");

    public Mesh BuildMesh(string name)
    {
        var random = new RandomSource(Seed);
        var builder = new MeshBuilder { Paint = Paint };
        var size = new Vector3(random.Range(0.5f, 1f), random.Range(0.12f, 0.3f), random.Range(0.3f, 0.8f));
        // The draws happen in a fixed order: size, top ring, bottom ring. Changing it would alter
        // the shape that a seed gives.
        var (top, bottom) = (CreateRing(size.Y / 2f), CreateRing(-size.Y / 2f));
        builder.AddLoft(bottom, top);
        builder.Paint = BreakColor;
        builder.AddBox(new Vector3(0f, -size.Y * 0.6f, 0f), size * new Vector3(0.5f, 0.6f, 0.3f), taper: 1.3f);
        return builder.BuildMesh(name);

        Vector3[] CreateRing(float height) =>
        [
            .. Enumerable.Range(0, 5).Select(corner =>
            {
                // A jitter of 0.3 steps can't make neighbouring corners swap places. The scale
                // below also applies to the height, so the rims are uneven.
                var (sin, cos) = PortableMath.SinCos((corner + random.Range(-0.3f, 0.3f)) * MathF.Tau / 5f);
                return new Vector3(cos * size.X / 2f, height, sin * size.Z / 2f) * random.Range(0.75f, 1.15f);
            }),
        ];
    }
}
