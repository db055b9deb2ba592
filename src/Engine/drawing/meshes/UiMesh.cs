using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Mesh of a UI object during its creation. Consists of quads with four vertices (lower left, upper left, upper right,
/// lower right), or of separate triangles if a modifier has replaced them. Positions are relative to the object's
/// rectangle.
/// </summary>
public sealed class UiMesh
{
    private Vertex[] vertices = [];

    /// <summary>
    /// Number of vertices that may contain more data than <see cref="Vertex.Set"/> writes. Only these have to be cleared.
    /// </summary>
    private int dirtyCount;

    public int Count { get; private set; }

    /// <summary>True if every three vertices form a triangle, false if every four form a quad.</summary>
    public bool IsTriangles { get; private set; }

    /// <summary>
    /// True while the vertices being added are aligned with screen pixels. Text then needs no smoothed edges.
    /// </summary>
    internal bool IsSnappedToPixels { get; set; }

    /// <summary>True if all text is aligned with screen pixels, so that its texture needs no filtering.</summary>
    internal bool IsPixelAligned { get; set; }

    /// <summary>All vertices, for reading and changing. Valid until vertices are added or removed.</summary>
    public Span<Vertex> Vertices
    {
        get
        {
            dirtyCount = Math.Max(dirtyCount, Count);
            return vertices.AsSpan(0, Count);
        }
    }

    /// <summary>Like <see cref="Vertices"/>, but read-only.</summary>
    internal ReadOnlySpan<Vertex> ReadOnlyVertices => vertices.AsSpan(0, Count);

    public void Clear()
    {
        vertices.AsSpan(0, dirtyCount).Clear();
        (dirtyCount, Count, IsTriangles) = (0, 0, false);
    }

    /// <summary>Adds an axis-aligned rectangle.</summary>
    /// <param name="area">Position and size.</param>
    /// <param name="uv">Texture coordinates: left, bottom, right, top.</param>
    public void AddQuad(Rect area, Vector4 uv, Color32 color) => AddQuad(
        new Vertex(new Vector3(area.X, area.Y, 0f), color, new Vector2(uv.X, uv.Y)),
        new Vertex(new Vector3(area.X, area.Y + area.Height, 0f), color, new Vector2(uv.X, uv.W)),
        new Vertex(new Vector3(area.X + area.Width, area.Y + area.Height, 0f), color, new Vector2(uv.Z, uv.W)),
        new Vertex(new Vector3(area.X + area.Width, area.Y, 0f), color, new Vector2(uv.Z, uv.Y)));

    /// <summary>Adds a plain rectangle to graphics that use the glyph texture.</summary>
    public void AddRectangle(Rect area, Color32 color)
    {
        var white = GlyphAtlas.White;
        AddQuad(area, new Vector4(white, white.X, white.Y), color);
    }

    public void AddQuad(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        if (IsTriangles)
        {
            AddTriangle(a, b, c);
            AddTriangle(a, c, d);
            return;
        }

        var quad = AddUninitialized(4);
        (quad[0], quad[1], quad[2], quad[3]) = (a, b, c, d);
    }

    public void AddTriangle(in Vertex a, in Vertex b, in Vertex c)
    {
        // In a quad mesh, a triangle is a quad with a repeated vertex: its second triangle has no area.
        var vertices = AddUninitialized(IsTriangles ? 3 : 4);
        (vertices[0], vertices[1], vertices[2], vertices[^1]) = (a, b, c, c);
    }

    /// <summary>Adds the mesh to a list as separate triangles, with six vertices per quad.</summary>
    public void CopyTrianglesTo(List<Vertex> triangles)
    {
        if (IsTriangles)
        {
            triangles.AddRange(ReadOnlyVertices);
            return;
        }

        for (var i = 0; i + 3 < Count; i += 4)
        {
            triangles.Add(vertices[i]);
            triangles.Add(vertices[i + 1]);
            triangles.Add(vertices[i + 2]);
            triangles.Add(vertices[i + 2]);
            triangles.Add(vertices[i + 3]);
            triangles.Add(vertices[i]);
        }
    }

    /// <summary>Replaces the mesh by separate triangles. Left-over vertices at the end are not drawn.</summary>
    public void SetTriangles(List<Vertex> triangles)
    {
        Clear();
        CollectionsMarshal.AsSpan(triangles).CopyTo(AddUninitialized(triangles.Count));
        IsTriangles = true;
    }

    /// <summary>Replaces all vertices. They must form quads or triangles, as before.</summary>
    internal void SetVertices(List<Vertex> vertices)
    {
        Count = 0;
        CollectionsMarshal.AsSpan(vertices).CopyTo(AddUninitialized(vertices.Count));
    }

    /// <summary>
    /// Adds vertices that the caller must fill in with <see cref="Vertex.Set"/>. Their other members are zero.
    /// </summary>
    internal Span<Vertex> AddVertices(int count)
    {
        var vertices = ReserveVertices(count);
        if (Count - count < dirtyCount)
        {
            vertices.Clear();
        }

        return vertices;
    }

    /// <summary>Adds vertices that the caller must overwrite completely.</summary>
    private Span<Vertex> AddUninitialized(int count)
    {
        var vertices = ReserveVertices(count);
        dirtyCount = Math.Max(dirtyCount, Count);
        return vertices;
    }

    private Span<Vertex> ReserveVertices(int count)
    {
        var firstIndex = Count;
        Count += count;
        if (vertices.Length < Count)
        {
            Array.Resize(ref vertices, Math.Max(Count, vertices.Length * 2));
        }

        return vertices.AsSpan(firstIndex, count);
    }

    internal static int CountIndices(int vertices, bool isTriangles) =>
        isTriangles ? vertices / 3 * 3 : vertices / 4 * 6;

    /// <summary>Adds indices for quads or triangles to a mesh.</summary>
    /// <param name="mesh">Mesh that already contains the vertices.</param>
    /// <param name="firstIndex">Number of existing indices.</param>
    /// <param name="firstVertex">Index of the first vertex.</param>
    /// <param name="count">Number of vertices.</param>
    /// <returns>The new number of indices.</returns>
    internal static int WriteIndices(Mesh mesh, int firstIndex, int firstVertex, int count, bool isTriangles)
    {
        var total = firstIndex + CountIndices(count, isTriangles);
        var indices = mesh.WriteIndices(total)[firstIndex..];
        if (isTriangles)
        {
            for (var i = 0; i < indices.Length; i++)
            {
                indices[i] = firstVertex + i;
            }

            return total;
        }

        for (int i = 0, vertex = firstVertex; i < indices.Length; i += 6, vertex += 4)
        {
            indices[i] = vertex;
            indices[i + 1] = vertex + 1;
            indices[i + 2] = vertex + 2;
            indices[i + 3] = vertex + 2;
            indices[i + 4] = vertex + 3;
            indices[i + 5] = vertex;
        }

        return total;
    }

    internal Rect ComputeArea()
    {
        if (Count == 0)
        {
            return default;
        }

        Vector3 min = vertices[0].Position, max = min;
        foreach (ref readonly var vertex in ReadOnlyVertices)
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }

        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }
}
