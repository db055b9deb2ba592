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
    public static Mesh BuildRing(string name, int segments = 192)
    {
        return BuildBand(name, segments, GetEdgePoint, GetEdgePoint, static _ => Maths.Up);

        static Vector3 GetEdgePoint(Vector2 direction) => new Vector3(direction.X, 0, direction.Y) * 50f;
    }

    /// <summary>Cone with radius 1, which tapers backwards over one unit.</summary>
    public static Mesh BuildCone(string name, int segments = 14) =>
        BuildBand(name, segments, static direction => new Vector3(direction.X, -direction.Y, 0),
            static direction => new Vector3(direction.X * 0.12f, -direction.Y * 0.12f, -1),
            static direction => new Vector3(direction.X, -direction.Y, -0.09f));

    /// <summary>Tube with radius 1 and length 1 along z, for the shader "Effect/Tube".</summary>
    public static Mesh BuildTube(string name, int segments = 10) =>
        BuildBand(
            name, segments, static direction => new Vector3(direction.X, direction.Y, 0), static direction =>
                new Vector3(direction.X, direction.Y, 1),
            static direction => new Vector3(direction.X, direction.Y, 0));

    private static Mesh BuildBand(
        string name, int segments, Func<Vector2, Vector3> getFirstEdge, Func<Vector2, Vector3> getSecondEdge,
        Func<Vector2, Vector3> getNormal)
    {
        var mesh = new Mesh(name);
        var vertices = mesh.WriteVertices((segments + 1) * 2);
        var indices = mesh.WriteIndices(segments * 6);
        for (var segment = 0; segment <= segments; segment++)
        {
            var (sin, cos) = PortableMath.SinCos(segment / (float)segments * MathF.Tau);
            var direction = new Vector2(cos, sin);
            vertices[segment * 2] =
                new Vertex(getFirstEdge(direction), getNormal(direction), new Vector2(segment / (float)segments, 0));
            vertices[segment * 2 + 1] =
                new Vertex(getSecondEdge(direction), getNormal(direction), new Vector2(segment / (float)segments, 1));
            if (segment < segments)
            {
                var vertex = segment * 2;
                ReadOnlySpan<int> quad = [vertex, vertex + 2, vertex + 1, vertex + 1, vertex + 2, vertex + 3];
                quad.CopyTo(indices[(segment * 6)..]);
            }
        }

        return mesh;
    }
}
