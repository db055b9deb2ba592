using System.Numerics;

namespace FleetEngine;

/// <summary>A square on the ground, one unit wide, with its middle at the origin; uv0 runs from corner to corner.</summary>
public static class SquareRecipe
{
    public static Mesh Build(string name)
    {
        var mesh = new Mesh(name);
        mesh.Set([Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)], [0, 1, 2, 0, 2, 3]);
        return mesh;
    }

    private static Vertex Corner(float x, float z) =>
        new(new Vector3(x - 0.5f, 0, z - 0.5f), Maths.Up, new Vector2(x, z));
}
