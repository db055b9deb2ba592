using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Sphere with radius 1 for planets, shields and halos. uv0.x runs around it, uv0.y from the south to the north pole. Has
/// simplified versions for small sizes on the screen, each with two thirds of the segments. They are used where the
/// outline differs by less than half a pixel.
/// </summary>
public sealed record SphereRecipe(int Around = 48, int Upwards = 24)
{
    private const int MinSegments = 12;

    public Mesh BuildMesh(string name)
    {
        var mesh = BuildDetailed(name);
        var simplified = new SphereRecipe(Around * 2 / 3, Upwards * 2 / 3);
        if (simplified.Around >= MinSegments)
        {
            (mesh.Far, mesh.FarMaxPixels) = (simplified.BuildMesh(name), simplified.Around * simplified.Around * 0.2f);
        }

        return mesh;
    }

    private Mesh BuildDetailed(string name)
    {
        var mesh = new Mesh(name);
        var vertices = mesh.WriteVertices((Around + 1) * (Upwards + 1));
        var indices = mesh.WriteIndices(Around * Upwards * 6);
        var nextIndex = 0;
        for (var row = 0; row <= Upwards; row++)
        {
            var (height, ringRadius) = PortableMath.SinCos((row / (float)Upwards - 0.5f) * MathF.PI);
            for (var step = 0; step <= Around; step++)
            {
                var (sin, cos) = PortableMath.SinCos(step / (float)Around * MathF.Tau);
                var direction = new Vector3(cos * ringRadius, height, sin * ringRadius);
                vertices[row * (Around + 1) + step] =
                    new Vertex(direction, direction, new Vector2(step / (float)Around, row / (float)Upwards))
                    {
                        Tangent = new Vector4(-sin, 0, cos, 1),
                    };
                if (row < Upwards && step < Around)
                {
                    var vertex = row * (Around + 1) + step;
                    var vertexAbove = vertex + Around + 1;
                    ReadOnlySpan<int> quad = [vertex, vertexAbove, vertex + 1, vertex + 1, vertexAbove, vertexAbove + 1];
                    quad.CopyTo(indices[nextIndex..]);
                    nextIndex += 6;
                }
            }
        }

        return mesh;
    }
}
