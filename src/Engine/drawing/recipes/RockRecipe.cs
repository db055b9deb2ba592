using System.Numerics;

namespace FleetEngine;

/// <summary>Asteroid with a radius of about 1. The shape depends on the seed.</summary>
public sealed record RockRecipe
{
    /// <summary>
    /// Bit mask that hides all three edges of a face, because rocks have no glowing lines along their edges.
    /// </summary>
    private const int HidesAll = 0b111;

    public int Seed { get; init; } = 1;

    /// <summary>Scale along the three axes, which makes the rock longer or flatter.</summary>
    public Vector3 Shape { get; init; } = new(1.15f, 0.85f, 1f);

    /// <summary>Strength of the dents. 0 for a smooth ellipsoid.</summary>
    public float Roughness { get; init; } = 0.5f;

    public Color Paint { get; init; } = Color.Hex("#6E6660");

    public Mesh Build(string name) => Build(name, new MeshBuilder());

    internal Mesh Build(string name, MeshBuilder builder)
    {
        const int Around = 18;
        const int Upwards = 10;
        builder.Paint = Paint;
        for (var row = 0; row < Upwards; row++)
        {
            for (var step = 0; step < Around; step++)
            {
                builder.Face([At(row, step), At(row, step + 1), At(row + 1, step + 1)], Vector3.Zero, HidesAll);
                builder.Face([At(row, step), At(row + 1, step + 1), At(row + 1, step)], Vector3.Zero, HidesAll);
            }
        }

        builder.CloseCuts();
        return builder.Build(name);

        Vector3 At(int row, int step)
        {
            var (height, ring) = PortableMath.SinCos((row / (float)Upwards - 0.5f) * MathF.PI);
            var (sin, cos) = PortableMath.SinCos(step % Around / (float)Around * MathF.Tau);
            var way = new Vector3(cos * ring, height, sin * ring);
            return way * Shape * (1f + Noise.Layers(way * 1.7f, 3, Seed) * Roughness);
        }
    }
}
