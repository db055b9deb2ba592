using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>Base class of effects that change the mesh of the graphic on the same object.</summary>
[Authored]
public abstract class MeshEffect : Component, IMeshModifier
{
    private static readonly List<Vertex> source = [];
    private static readonly List<Vertex> result = [];

    protected Graphic? Graphic => GetComponent<Graphic>();

    public void ModifyMesh(UiMesh mesh)
    {
        source.Clear();
        result.Clear();
        source.AddRange(mesh.Vertices);
        ModifyVertices(source, result);
        mesh.SetVertices(result);
    }

    /// <summary>
    /// Writes the modified vertices, as quads or triangles like the source. Earlier vertices are drawn behind later ones.
    /// </summary>
    protected abstract void ModifyVertices(List<Vertex> source, List<Vertex> result);

    protected override void OnEnabled() => Graphic?.MarkVerticesDirty();

    protected override void OnDisabled() => Graphic?.MarkVerticesDirty();

    protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Graphic?.MarkVerticesDirty();
        }
    }

    /// <summary>Adds a copy of the vertices with an offset and a single colour. Keeps their alpha.</summary>
    protected static void AddCopy(List<Vertex> source, List<Vertex> result, Vector2 offset, Color color)
    {
        var first = result.Count;
        result.AddRange(source);
        foreach (ref var vertex in CollectionsMarshal.AsSpan(result)[first..])
        {
            vertex.Position += new Vector3(offset, 0f);
            vertex.Color = color with { A = color.A * vertex.Color.A / 255f };
        }
    }
}
