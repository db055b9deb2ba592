/*
 * Keeps geometries under integer numbers and draws them at positions given by instance matrices.
 * Create returns a number, Write fills its buffers, and WritePlaces uploads the matrices that the
 * following Draw calls use until it is called again. Draw takes the instanced path for triangles
 * with 16-bit indices and otherwise issues one call per matrix.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>
/// Vertex buffers and instance matrices. Small triangle meshes use 16-bit indices and are drawn with instancing.
/// </summary>
internal sealed unsafe class GeometryStore
{
    /// <summary>
    /// Buffers for instance matrices. Each view uses the next one, so that it doesn't have to wait until the previous
    /// view is drawn.
    /// </summary>
    private readonly DeviceBuffer[] placeBuffers =
        [.. Enumerable.Range(0, 8).Select(static _ => new DeviceBuffer(isIndices: false))];

    /// <summary>
    /// Entry 0 stays null, so that the numbers from Create start at 1.
    /// </summary>
    private readonly List<Geometry?> all = [null];
    private readonly Stack<int> free = [];
    private ushort[] shortIndices = new ushort[1024];
    private int places;

    public int Create(VertexLayout layout)
    {
        var geometry = new Geometry(layout);
        if (free.TryPop(out var number))
        {
            all[number] = geometry;
            return number;
        }

        all.Add(geometry);
        return all.Count - 1;
    }

    public void Write(int number, ReadOnlySpan<byte> vertices, ReadOnlySpan<int> indices, MeshKind kind)
    {
        var geometry = all[number]!;
        geometry.Kind = kind;
        // 65,536 vertices have the indices 0 to 65,535, which just fit into 16 bits.
        geometry.HasShortIndices = vertices.Length / geometry.Stride <= ushort.MaxValue + 1;
        // The index buffer binding is part of the vertex array, so the array must be bound while
        // the indices are written.
        Rlgl.EnableVertexArray(geometry.Array);
        // Attributes refer to the buffer that was bound when they were set, so they are defined
        // again when Write returns true.
        if (geometry.Vertices.Write(vertices))
        {
            geometry.Describe();
        }

        geometry.Indices.Write(geometry.HasShortIndices
            ? MemoryMarshal.AsBytes(Shorten(indices))
            : MemoryMarshal.AsBytes(indices));
        Rlgl.DisableVertexArray();
    }

    public void WriteVertices(int number, int first, ReadOnlySpan<byte> vertices)
    {
        var geometry = all[number]!;
        geometry.Vertices.Replace(first * geometry.Stride, vertices);
    }

    public void Delete(int number)
    {
        // Deleting a number twice throws here, before it could get onto the free stack a second
        // time.
        all[number]!.Delete();
        all[number] = null;
        free.Push(number);
    }

    public void WritePlaces(ReadOnlySpan<Matrix4x4> matrices)
    {
        // Goes round the eight buffers: after 7 comes 0.
        places = (places + 1) % placeBuffers.Length;
        placeBuffers[places].Write(MemoryMarshal.AsBytes(matrices));
    }

    public void Draw(int number, int firstIndex, int indexCount, int firstPlace, int placeCount)
    {
        var geometry = all[number]!;
        Rlgl.EnableVertexArray(geometry.Array);
        Rlgl.EnableVertexBuffer(placeBuffers[places].Number);
        if (geometry is { HasShortIndices: true, Kind: MeshKind.Triangles })
        {
            // The offset into the matrix buffer selects the first instance, so the draw call needs
            // only the count.
            geometry.SetPlaces(firstPlace);
            Rlgl.DrawVertexArrayElementsInstanced(firstIndex, indexCount, null, placeCount);
            return;
        }

        var mode = geometry.Kind switch
        {
            MeshKind.Lines => Gl.Lines,
            MeshKind.Points => Gl.Points,
            _ => Gl.Triangles,
        };
        var (type, size) = geometry.HasShortIndices
            ? (Gl.UnsignedShort, sizeof(ushort))
            : (Gl.UnsignedInt, sizeof(int));
        for (var i = 0; i < placeCount; i++)
        {
            // A plain draw call reads the first matrix at the offset, so the offset moves on by
            // one matrix per call.
            geometry.SetPlaces(firstPlace + i);
            // OpenGL expects the start in bytes: index 6 is at byte 12 with 16-bit indices and at
            // byte 24 with 32-bit ones.
            Gl.DrawElements(mode, indexCount, type, (void*)(firstIndex * size));
        }
    }

    private ReadOnlySpan<ushort> Shorten(ReadOnlySpan<int> indices)
    {
        if (shortIndices.Length < indices.Length)
        {
            // At least doubles, so that slowly growing meshes don't allocate each time: 1,500
            // indices give 2,048 entries, 5,000 give 5,000.
            shortIndices = new ushort[Math.Max(indices.Length, shortIndices.Length * 2)];
        }

        for (var i = 0; i < indices.Length; i++)
        {
            shortIndices[i] = (ushort)indices[i];
        }

        // The span shows the shared array, so it is valid only until the next call.
        return shortIndices.AsSpan(0, indices.Length);
    }
}
