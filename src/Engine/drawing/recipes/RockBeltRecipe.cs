/*
 * Scatters rocks around a ring and merges them into one mesh. For each rock, BuildMesh draws
 * position, size, shade and rotation, passes them to the shared builder, then has AddRock add
 * eight triangles. Both methods draw from one seeded random sequence, so adding, removing or
 * reordering draws changes the rocks that follow.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Asteroid belt around the y axis in a single mesh, densest in the middle.</summary>
public sealed record RockBeltRecipe
{
    private const int HideAllEdges = 0b111;

    private static readonly Vector3[] corners =
        [Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitY];

    public int Seed { get; init; } = 1;

    public int Count { get; init; } = 400;

    /// <summary>Distance from the axis to the middle of the belt.</summary>
    public float Radius { get; init; } = 900f;

    public float Width { get; init; } = 160f;

    public float Height { get; init; } = 50f;

    /// <summary>Size of the largest rocks.</summary>
    public float Size { get; init; } = 14f;

    public Color Paint { get; init; } = Color.Hex("#6E6660");

    public Mesh BuildMesh(string name)
    {
        var random = new RandomSource(Seed);
        var builder = new MeshBuilder();
        for (var i = 0; i < Count; i++)
        {
            var (sin, cos) = PortableMath.SinCos(random.Range(0f, MathF.Tau));
            // Adding two even draws favours the middle: their sum is within ±1, so the defaults
            // give distances from 820 to 980.
            var distance = Radius + (random.Range(-0.5f, 0.5f) + random.Range(-0.5f, 0.5f)) * Width / 2f;
            // Cubing makes small rocks common: a draw of 0.5 gives an eighth of Size.
            var size = Size * PortableMath.Pow(random.Range(0.3f, 1f), 3f);
            builder.Paint = Paint * random.Range(0.6f, 1.2f);
            // Scale and rotation come before translation, so that each rock turns about its own
            // centre, not the belt's axis.
            builder.Place = Matrix4x4.CreateScale(size)
                * Matrix4x4.CreateFromYawPitchRoll(random.Range(0f, 6f), random.Range(0f, 6f), 0f)
                * Matrix4x4.CreateTranslation(cos * distance, random.Range(-0.5f, 0.5f) * Height, sin * distance);
            AddRock(builder, random);
        }

        return builder.BuildMesh(name);
    }

    /// <summary>Adds an octahedron with randomly shifted vertices.</summary>
    private static void AddRock(MeshBuilder builder, RandomSource random)
    {
        Span<Vector3> rockCorners = stackalloc Vector3[corners.Length];
        for (var corner = 0; corner < rockCorners.Length; corner++)
        {
            // Corners only move along their own axes, and are computed once so that neighbouring
            // faces meet without gaps.
            rockCorners[corner] = corners[corner] * random.Range(0.5f, 1f);
        }

        for (var side = 1; side <= 4; side++)
        {
            // Corners 1 to 4 form the ring between the two tips; after 4 this wraps to 1.
            var next = side % 4 + 1;
            builder.AddFace([rockCorners[0], rockCorners[side], rockCorners[next]], Vector3.Zero, HideAllEdges);
            builder.AddFace([rockCorners[^1], rockCorners[side], rockCorners[next]], Vector3.Zero, HideAllEdges);
        }
    }
}
