using System.Numerics;

namespace FleetEngine;

/// <summary>
/// A mesh of triangles (clockwise when seen from the front), lines or points. Changes are uploaded when the mesh is next
/// drawn. Its buffers are reused, so that rewriting a mesh of the same size allocates no memory.
/// </summary>
public sealed class Mesh(string name = "") : Asset(name)
{
    private const int MaxChangedRanges = 100;

    private Vertex[] vertices = [];
    private int[] indices = [];
    private IndexRange[] submeshes = [];
    private Bounds? bounds;

    /// <summary>Creates a copy that can be changed without affecting the original.</summary>
    public Mesh(Mesh source)
        : this(source.Name)
    {
        Kind = source.Kind;
        Set(source.Vertices, source.Indices);
        submeshes = source.submeshes;
        bounds = source.bounds;
        (Far, FarMaxPixels) = (source.Far, source.FarMaxPixels);
    }

    public MeshTopology Kind { get; init; }

    public int VertexCount { get; private set; }

    public int IndexCount { get; private set; }

    /// <summary>All vertices, read-only. Use <see cref="WriteVertices(int)"/> to change them.</summary>
    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, VertexCount);

    /// <summary>
    /// Indices of the vertices that form each shape: three per triangle, two per line, one per point.
    /// </summary>
    public ReadOnlySpan<int> Indices => indices.AsSpan(0, IndexCount);

    /// <summary>
    /// Number of parts (submeshes), which can have different materials. By default one part contains the whole mesh.
    /// </summary>
    public int SubmeshCount => submeshes.Length == 0 ? 1 : submeshes.Length;

    /// <summary>Bounding box of all vertices. A value that is set here is valid until the vertices change.</summary>
    public Bounds Bounds
    {
        get => bounds ??= ComputeBounds();
        set => bounds = value;
    }

    /// <summary>Simplified version (LOD) that is drawn at a distance. It must have the same parts.</summary>
    public Mesh? Far { get; set; }

    /// <summary>
    /// Size on the screen, in pixels along the longest side, below which <see cref="Far"/> is drawn instead.
    /// </summary>
    public float FarMaxPixels { get; set; }

    internal DeviceResource? Resource { get; set; }

    /// <summary>
    /// True if the vertices only use colour and main texture coordinates, so that the device can store them as
    /// <see cref="DynamicVertex"/>.
    /// </summary>
    internal bool UsesFlatVertices
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Resource?.Delete();
                Resource = null;
            }
        }
    }

    /// <summary>True if the whole mesh must be uploaded to the graphics device.</summary>
    internal bool IsChanged { get; set; } = true;

    /// <summary>
    /// Vertex ranges that must be uploaded to the graphics device. Not used while <see cref="IsChanged"/> is true.
    /// </summary>
    internal List<IndexRange> ChangedVertices { get; } = [];

    public void Clear()
    {
        (VertexCount, IndexCount, submeshes) = (0, 0, []);
        MarkChanged();
    }

    /// <summary>Replaces all vertices, indices and parts.</summary>
    public void Set(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<int> newIndices)
    {
        submeshes = [];
        newVertices.CopyTo(WriteVertices(newVertices.Length));
        newIndices.CopyTo(WriteIndices(newIndices.Length));
    }

    /// <summary>
    /// Sets the number of vertices and returns them. The caller must fill them in immediately. Existing vertices are
    /// kept.
    /// </summary>
    public Span<Vertex> WriteVertices(int count)
    {
        EnsureCapacity(ref vertices, count);
        VertexCount = count;
        MarkChanged();
        return vertices.AsSpan(0, count);
    }

    /// <summary>
    /// Returns a range of vertices for immediate changes. Only changed ranges are uploaded, unless there are too many of
    /// them.
    /// </summary>
    internal Span<Vertex> ChangeVertices(int first, int count)
    {
        bounds = null;
        if (!IsChanged)
        {
            ChangedVertices.Add(new IndexRange(first, count));
            IsChanged = ChangedVertices.Count > MaxChangedRanges;
        }

        return vertices.AsSpan(first, count);
    }

    /// <summary>Sets the number of indices and returns them. The caller must fill them in immediately.</summary>
    public Span<int> WriteIndices(int count)
    {
        EnsureCapacity(ref indices, count);
        IndexCount = count;
        MarkChanged();
        return indices.AsSpan(0, count);
    }

    public IndexRange GetSubmesh(int submeshIndex) =>
        submeshes.Length == 0 ? new IndexRange(0, IndexCount)
        : submeshIndex < submeshes.Length ? submeshes[submeshIndex]
        : default;

    public void SetSubmeshes(params ReadOnlySpan<IndexRange> newSubmeshes) => submeshes = newSubmeshes.ToArray();

    /// <summary>Computes smooth vertex normals from the adjacent triangles.</summary>
    public void ComputeNormals()
    {
        var vertices = WriteVertices(VertexCount);
        foreach (ref var vertex in vertices)
        {
            vertex.Normal = Vector3.Zero;
        }

        for (var i = 0; i + 2 < IndexCount; i += 3)
        {
            ref var a = ref vertices[indices[i]];
            ref var b = ref vertices[indices[i + 1]];
            ref var c = ref vertices[indices[i + 2]];
            var normal = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            a.Normal += normal;
            b.Normal += normal;
            c.Normal += normal;
        }

        foreach (ref var vertex in vertices)
        {
            vertex.Normal = Maths.Normalize(vertex.Normal);
        }
    }

    protected override void OnDestroyed() => Resource?.Delete();

    private static void EnsureCapacity<T>(ref T[] array, int count)
    {
        if (array.Length < count)
        {
            Array.Resize(ref array, Math.Max(count, Math.Min(array.Length * 2, array.Length + 65536)));
        }
    }

    private void MarkChanged() => (IsChanged, bounds) = (true, null);

    private Bounds ComputeBounds()
    {
        if (VertexCount == 0)
        {
            return default;
        }

        Vector3 min = vertices[0].Position, max = min;
        foreach (ref readonly var vertex in Vertices)
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }

        return Bounds.FromCorners(min, max);
    }
}
