using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Creates bands around an axis: flat rings for the shaders "Map/Circle" and "Map/Fog", cones for "Battle/Flame" and
/// tubes. uv0.x runs around the axis, uv0.y from the first edge to the second.
/// </summary>
public static class BandRecipe
{
    /// <summary>
    /// Ring with radius 50 in the xz plane. Both edges are at the same place; the shaders give it a width.
    /// </summary>
    public static Mesh Ring(string name, int steps = 192)
    {
        return Build(name, steps, Edge, Edge, static _ => Maths.Up);

        static Vector3 Edge(Vector2 way) => new Vector3(way.X, 0, way.Y) * 50f;
    }

    /// <summary>Cone with radius 1, which tapers backwards over one unit.</summary>
    public static Mesh Cone(string name, int steps = 14) =>
        Build(name, steps, static way => new Vector3(way.X, -way.Y, 0),
            static way => new Vector3(way.X * 0.12f, -way.Y * 0.12f, -1),
            static way => new Vector3(way.X, -way.Y, -0.09f));

    /// <summary>Tube with radius 1 and length 1 along z, for the shader "Effect/Tube".</summary>
    public static Mesh Tube(string name, int steps = 10) =>
        Build(name, steps, static way => new Vector3(way.X, way.Y, 0), static way => new Vector3(way.X, way.Y, 1),
            static way => new Vector3(way.X, way.Y, 0));

    private static Mesh Build(string name, int steps, Func<Vector2, Vector3> first, Func<Vector2, Vector3> second,
        Func<Vector2, Vector3> normal)
    {
        var mesh = new Mesh(name);
        var vertices = mesh.WriteVertices((steps + 1) * 2);
        var indices = mesh.WriteIndices(steps * 6);
        for (var step = 0; step <= steps; step++)
        {
            var (sin, cos) = PortableMath.SinCos(step / (float)steps * MathF.Tau);
            var way = new Vector2(cos, sin);
            vertices[step * 2] = new Vertex(first(way), normal(way), new Vector2(step / (float)steps, 0));
            vertices[step * 2 + 1] = new Vertex(second(way), normal(way), new Vector2(step / (float)steps, 1));
            if (step < steps)
            {
                var corner = step * 2;
                ReadOnlySpan<int> quad = [corner, corner + 2, corner + 1, corner + 1, corner + 2, corner + 3];
                quad.CopyTo(indices[(step * 6)..]);
            }
        }

        return mesh;
    }
}
