using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Sphere with radius 1 for planets, shields and halos. uv0.x runs around it, uv0.y from the south to the north pole. Has
/// simplified versions for small sizes on the screen, each with two thirds of the segments. They are used where the
/// outline differs by less than half a pixel.
/// </summary>
public sealed record SphereRecipe(int Around = 48, int Upwards = 24)
{
    private const int Fewest = 12;

    public Mesh Build(string name)
    {
        var mesh = BuildWhole(name);
        var coarser = new SphereRecipe(Around * 2 / 3, Upwards * 2 / 3);
        if (coarser.Around >= Fewest)
        {
            (mesh.Far, mesh.FarBelow) = (coarser.Build(name), coarser.Around * coarser.Around * 0.2f);
        }

        return mesh;
    }

    private Mesh BuildWhole(string name)
    {
        var mesh = new Mesh(name);
        var vertices = mesh.WriteVertices((Around + 1) * (Upwards + 1));
        var indices = mesh.WriteIndices(Around * Upwards * 6);
        var next = 0;
        for (var row = 0; row <= Upwards; row++)
        {
            var (height, ring) = PortableMath.SinCos((row / (float)Upwards - 0.5f) * MathF.PI);
            for (var step = 0; step <= Around; step++)
            {
                var (sin, cos) = PortableMath.SinCos(step / (float)Around * MathF.Tau);
                var way = new Vector3(cos * ring, height, sin * ring);
                vertices[row * (Around + 1) + step] =
                    new Vertex(way, way, new Vector2(step / (float)Around, row / (float)Upwards))
                    {
                        Tangent = new Vector4(-sin, 0, cos, 1),
                    };
                if (row < Upwards && step < Around)
                {
                    var corner = row * (Around + 1) + step;
                    var above = corner + Around + 1;
                    ReadOnlySpan<int> quad = [corner, above, corner + 1, corner + 1, above, above + 1];
                    quad.CopyTo(indices[next..]);
                    next += 6;
                }
            }
        }

        return mesh;
    }
}
