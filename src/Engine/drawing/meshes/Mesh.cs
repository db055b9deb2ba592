using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Triangles, clockwise when seen from their front, or lines or points. Writing to a mesh again allocates nothing once
/// it has been as large before, and reaches the graphics device when it is next drawn.
/// </summary>
public sealed class Mesh(string name = "") : Asset(name)
{
    private const int MostChangedParts = 100;

    private Vertex[] vertices = [];
    private int[] indices = [];
    private IndexRange[] parts = [];
    private Bounds? bounds;

    /// <summary>A copy.</summary>
    public Mesh(Mesh source)
        : this(source.Name)
    {
        Kind = source.Kind;
        Set(source.Vertices, source.Indices);
        parts = source.parts;
        bounds = source.bounds;
        (Far, FarBelow) = (source.Far, source.FarBelow);
    }

    public MeshKind Kind { get; init; }

    public int VertexCount { get; private set; }

    public int IndexCount { get; private set; }

    /// <summary>Reading is free; to write, ask <see cref="WriteVertices(int)"/>.</summary>
    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, VertexCount);

    /// <summary>Three for each triangle, two for a line, one for a point.</summary>
    public ReadOnlySpan<int> Indices => indices.AsSpan(0, IndexCount);

    /// <summary>
    /// Parts that can be drawn with a material each; one that covers everything unless set otherwise.
    /// </summary>
    public int PartCount => parts.Length == 0 ? 1 : parts.Length;

    /// <summary>The box around all vertices. What is set here stays until the vertices change.</summary>
    public Bounds Bounds
    {
        get => bounds ??= MeasureBounds();
        set => bounds = value;
    }

    /// <summary>One with fewer corners, which renderers draw in its place where it is small. It has the same parts.</summary>
    public Mesh? Far { get; set; }

    /// <summary>The pixels that its longest side has to cover to be drawn itself.</summary>
    public float FarBelow { get; set; }

    internal DeviceResource? Resource { get; set; }

    /// <summary>
    /// Its corners have nothing but a colour and a place in the main texture, so that small ones do for the graphics
    /// device.
    /// </summary>
    internal bool IsFlat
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

    /// <summary>Set by each change; cleared when the graphics device has it.</summary>
    internal bool IsChanged { get; set; } = true;

    /// <summary>Vertices that are all the graphics device lacks, as long as the mesh does not count as changed.</summary>
    internal List<IndexRange> ChangedVertices { get; } = [];

    public void Clear()
    {
        (VertexCount, IndexCount, parts) = (0, 0, []);
        MarkChanged();
    }

    /// <summary>Replaces the whole mesh.</summary>
    public void Set(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<int> newIndices)
    {
        parts = [];
        newVertices.CopyTo(WriteVertices(newVertices.Length));
        newIndices.CopyTo(WriteIndices(newIndices.Length));
    }

    /// <summary>
    /// Room for so many vertices, to be filled in by the caller at once. What was there stays as far as it fits.
    /// </summary>
    public Span<Vertex> WriteVertices(int count)
    {
        Grow(ref vertices, count);
        VertexCount = count;
        MarkChanged();
        return vertices.AsSpan(0, count);
    }

    /// <summary>
    /// Some of the vertices, to be changed by the caller at once. As long as few parts do, only they are sent to the
    /// graphics device.
    /// </summary>
    internal Span<Vertex> ChangeVertices(int first, int count)
    {
        bounds = null;
        if (!IsChanged)
        {
            ChangedVertices.Add(new IndexRange(first, count));
            IsChanged = ChangedVertices.Count > MostChangedParts;
        }

        return vertices.AsSpan(first, count);
    }

    /// <summary>Room for so many corners of triangles, to be filled in by the caller at once.</summary>
    public Span<int> WriteIndices(int count)
    {
        Grow(ref indices, count);
        IndexCount = count;
        MarkChanged();
        return indices.AsSpan(0, count);
    }

    public IndexRange GetPart(int part) =>
        parts.Length == 0 ? new IndexRange(0, IndexCount)
        : part < parts.Length ? parts[part]
        : default;

    public void SetParts(params ReadOnlySpan<IndexRange> newParts) => parts = newParts.ToArray();

    /// <summary>Smooth normals from the triangles that meet in a vertex.</summary>
    public void ComputeNormals()
    {
        var all = WriteVertices(VertexCount);
        foreach (ref var vertex in all)
        {
            vertex.Normal = Vector3.Zero;
        }

        for (var i = 0; i + 2 < IndexCount; i += 3)
        {
            ref var a = ref all[indices[i]];
            ref var b = ref all[indices[i + 1]];
            ref var c = ref all[indices[i + 2]];
            var normal = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            a.Normal += normal;
            b.Normal += normal;
            c.Normal += normal;
        }

        foreach (ref var vertex in all)
        {
            vertex.Normal = Maths.Normalize(vertex.Normal);
        }
    }

    protected override void OnDestroyed() => Resource?.Delete();

    private static void Grow<T>(ref T[] array, int count)
    {
        if (array.Length < count)
        {
            Array.Resize(ref array, Math.Max(count, Math.Min(array.Length * 2, array.Length + 65536)));
        }
    }

    private void MarkChanged() => (IsChanged, bounds) = (true, null);

    private Bounds MeasureBounds()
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
