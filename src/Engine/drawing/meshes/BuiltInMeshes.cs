using System.Numerics;

namespace FleetEngine;

/// <summary>Shapes that everybody needs.</summary>
public static class BuiltInMeshes
{
    /// <summary>One triangle that covers a whole picture when it is drawn without a camera.</summary>
    public static Mesh FullScreen { get; } = Make("full screen",
        [new Vector3(-1, -1, 0), new Vector3(-1, 3, 0), new Vector3(3, -1, 0)], [0, 1, 2]);

    /// <summary>One unit along each edge, around the origin.</summary>
    public static Mesh Cube { get; } = MakeCube();

    /// <summary>One unit across, around the origin.</summary>
    public static Mesh Sphere { get; } = MakeSphere();

    private static Mesh MakeCube()
    {
        var builder = new MeshBuilder { Paint = Color.White, Glow = 1f };
        builder.Box(Vector3.Zero, Vector3.One);
        return builder.Build("cube");
    }

    private static Mesh MakeSphere()
    {
        var mesh = new SphereRecipe(24, 12).Build("sphere");
        foreach (ref var vertex in mesh.WriteVertices(mesh.VertexCount))
        {
            vertex.Position /= 2f;
        }

        return mesh;
    }

    private static Mesh Make(string name, ReadOnlySpan<Vector3> places, ReadOnlySpan<int> indices)
    {
        var mesh = new Mesh(name);
        var vertices = mesh.WriteVertices(places.Length);
        for (var i = 0; i < places.Length; i++)
        {
            vertices[i] = new Vertex(places[i], Color32.White, new Vector2(places[i].X + 1, places[i].Y + 1) / 2);
        }

        indices.CopyTo(mesh.WriteIndices(indices.Length));
        return mesh;
    }
}
