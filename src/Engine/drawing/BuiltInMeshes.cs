using System.Numerics;

namespace FleetEngine;

/// <summary>Shapes that everybody needs.</summary>
public static class BuiltInMeshes
{
    /// <summary>One triangle that covers a whole picture when it is drawn without a camera.</summary>
    public static Mesh FullScreen { get; } = Make("full screen",
        [new Vector3(-1, -1, 0), new Vector3(-1, 3, 0), new Vector3(3, -1, 0)], [0, 1, 2]);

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
