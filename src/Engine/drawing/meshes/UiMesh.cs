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
    private int soiled;

    public int Count { get; private set; }

    /// <summary>True if every three vertices form a triangle, false if every four form a quad.</summary>
    public bool IsTriangles { get; private set; }

    /// <summary>
    /// True while the vertices being added are aligned with screen pixels. Text then needs no smoothed edges.
    /// </summary>
    internal bool IsOnPixels { get; set; }

    /// <summary>True if all text is aligned with screen pixels, so that its texture needs no filtering.</summary>
    internal bool IsSharp { get; set; }

    /// <summary>All vertices, for reading and changing. Valid until vertices are added or removed.</summary>
    public Span<Vertex> Vertices
    {
        get
        {
            soiled = Math.Max(soiled, Count);
            return vertices.AsSpan(0, Count);
        }
    }

    /// <summary>Like <see cref="Vertices"/>, but read-only.</summary>
    internal ReadOnlySpan<Vertex> Corners => vertices.AsSpan(0, Count);

    public void Clear()
    {
        vertices.AsSpan(0, soiled).Clear();
        (soiled, Count, IsTriangles) = (0, 0, false);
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
    public void AddPlain(Rect area, Color32 color)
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

        var quad = AddWhole(4);
        (quad[0], quad[1], quad[2], quad[3]) = (a, b, c, d);
    }

    public void AddTriangle(in Vertex a, in Vertex b, in Vertex c)
    {
        // In a quad mesh, a triangle is a quad with a repeated vertex: its second triangle has no area.
        var corners = AddWhole(IsTriangles ? 3 : 4);
        (corners[0], corners[1], corners[2], corners[^1]) = (a, b, c, c);
    }

    /// <summary>Adds the mesh to a list as separate triangles, with six vertices per quad.</summary>
    public void GetTriangles(List<Vertex> triangles)
    {
        if (IsTriangles)
        {
            triangles.AddRange(Corners);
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
        CollectionsMarshal.AsSpan(triangles).CopyTo(AddWhole(triangles.Count));
        IsTriangles = true;
    }

    /// <summary>Replaces all vertices. They must form quads or triangles, as before.</summary>
    internal void SetVertices(List<Vertex> corners)
    {
        Count = 0;
        CollectionsMarshal.AsSpan(corners).CopyTo(AddWhole(corners.Count));
    }

    /// <summary>
    /// Adds vertices that the caller must fill in with <see cref="Vertex.Set"/>. Their other members are zero.
    /// </summary>
    internal Span<Vertex> AddFlat(int count)
    {
        var corners = AddCorners(count);
        if (Count - count < soiled)
        {
            corners.Clear();
        }

        return corners;
    }

    /// <summary>Adds vertices that the caller must overwrite completely.</summary>
    private Span<Vertex> AddWhole(int count)
    {
        var corners = AddCorners(count);
        soiled = Math.Max(soiled, Count);
        return corners;
    }

    private Span<Vertex> AddCorners(int count)
    {
        var first = Count;
        Count += count;
        if (vertices.Length < Count)
        {
            Array.Resize(ref vertices, Math.Max(Count, vertices.Length * 2));
        }

        return vertices.AsSpan(first, count);
    }

    internal static int CountIndices(int vertices, bool isTriangles) =>
        isTriangles ? vertices / 3 * 3 : vertices / 4 * 6;

    /// <summary>Adds indices for quads or triangles to a mesh.</summary>
    /// <param name="mesh">Mesh that already contains the vertices.</param>
    /// <param name="start">Number of existing indices.</param>
    /// <param name="first">Index of the first vertex.</param>
    /// <param name="count">Number of vertices.</param>
    /// <returns>The new number of indices.</returns>
    internal static int WriteIndices(Mesh mesh, int start, int first, int count, bool isTriangles)
    {
        var total = start + CountIndices(count, isTriangles);
        var indices = mesh.WriteIndices(total)[start..];
        if (isTriangles)
        {
            for (var i = 0; i < indices.Length; i++)
            {
                indices[i] = first + i;
            }

            return total;
        }

        for (int i = 0, corner = first; i < indices.Length; i += 6, corner += 4)
        {
            indices[i] = corner;
            indices[i + 1] = corner + 1;
            indices[i + 2] = corner + 2;
            indices[i + 3] = corner + 2;
            indices[i + 4] = corner + 3;
            indices[i + 5] = corner;
        }

        return total;
    }

    internal Rect MeasureArea()
    {
        if (Count == 0)
        {
            return default;
        }

        Vector3 min = vertices[0].Position, max = min;
        foreach (ref readonly var vertex in Corners)
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }

        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }
}
