using System.Numerics;

namespace FleetEngine;

/// <summary>Square with edge length 1 in the xz plane, centred at the origin. uv0 is from (0, 0) to (1, 1).</summary>
public static class SquareRecipe
{
    public static Mesh BuildMesh(string name)
    {
        var mesh = new Mesh(name);
        mesh.Set([CreateCorner(0, 0), CreateCorner(0, 1), CreateCorner(1, 1), CreateCorner(1, 0)], [0, 1, 2, 0, 2, 3]);
        return mesh;
    }

    /// <summary>Creates only a frame along the edge of the square, for shaders that draw nothing inside.</summary>
    public static Mesh BuildFrame(string name)
    {
        const float Inner = 0.1f, Outer = 0.9f;
        var mesh = new Mesh(name);
        mesh.Set(
            [
                CreateCorner(0, 0), CreateCorner(0, 1), CreateCorner(1, 1), CreateCorner(1, 0),
                CreateCorner(Inner, Inner), CreateCorner(Inner, Outer), CreateCorner(Outer, Outer), CreateCorner(Outer, Inner),
            ],
            [0, 1, 5, 0, 5, 4, 1, 2, 6, 1, 6, 5, 2, 3, 7, 2, 7, 6, 3, 0, 4, 3, 4, 7]);
        return mesh;
    }

    private static Vertex CreateCorner(float x, float z) =>
        new(new Vector3(x - 0.5f, 0, z - 0.5f), Maths.Up, new Vector2(x, z));
}
