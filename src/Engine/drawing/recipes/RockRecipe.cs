using System.Numerics;

namespace FleetEngine;

/// <summary>Asteroid with a radius of about 1. The shape depends on the seed.</summary>
public sealed record RockRecipe
{
    /// <summary>
    /// Bit mask that hides all three edges of a face, because rocks have no glowing lines along their edges.
    /// </summary>
    private const int HideAllEdges = 0b111;

    public int Seed { get; init; } = 1;

    /// <summary>Scale along the three axes, which makes the rock longer or flatter.</summary>
    public Vector3 Shape { get; init; } = new(1.15f, 0.85f, 1f);

    /// <summary>Strength of the dents. 0 for a smooth ellipsoid.</summary>
    public float Roughness { get; init; } = 0.5f;

    public Color Paint { get; init; } = Color.Hex("#6E6660");

    public Mesh BuildMesh(string name) => BuildMesh(name, new MeshBuilder());

    internal Mesh BuildMesh(string name, MeshBuilder builder)
    {
        const int PointsPerRing = 18;
        const int RingCount = 10;
        builder.Paint = Paint;
        for (var row = 0; row < RingCount; row++)
        {
            for (var column = 0; column < PointsPerRing; column++)
            {
                builder.AddFace(
                    [GetPoint(row, column), GetPoint(row, column + 1), GetPoint(row + 1, column + 1)], Vector3.Zero,
                    HideAllEdges);
                builder.AddFace(
                    [GetPoint(row, column), GetPoint(row + 1, column + 1), GetPoint(row + 1, column)], Vector3.Zero,
                    HideAllEdges);
            }
        }

        builder.FillCuts();
        return builder.BuildMesh(name);

        Vector3 GetPoint(int row, int column)
        {
            var (height, ringRadius) = PortableMath.SinCos((row / (float)RingCount - 0.5f) * MathF.PI);
            var (sin, cos) = PortableMath.SinCos(column % PointsPerRing / (float)PointsPerRing * MathF.Tau);
            var direction = new Vector3(cos * ringRadius, height, sin * ringRadius);
            return direction * Shape * (1f + Noise.SumOctaves(direction * 1.7f, 3, Seed) * Roughness);
        }
    }
}
