/*
 * Keeps geometries under integer ids and draws them with matrices from a ring of instance buffers.
 * A geometry is created, filled by WriteGeometry and then drawn; WriteVertices only replaces part
 * of its vertices. WriteInstances moves on to the next buffer, and Draw calls read from that one
 * until the next WriteInstances. The size and topology noted by WriteGeometry decide how Draw
 * submits the mesh.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>
/// Vertex buffers and instance matrices. Small triangle meshes use 16-bit indices and are drawn with instancing.
/// </summary>
internal sealed unsafe class VertexArrayStore
{
    /// <summary>
    /// Buffers for instance matrices. Each view uses the next one, so that it doesn't have to wait until the previous
    /// view is drawn.
    /// </summary>
    private readonly DeviceBuffer[] instanceBuffers =
        [.. Enumerable.Range(0, 8).Select(static _ => new DeviceBuffer(isIndexBuffer: false))];

    /// <summary>
    /// The null at index 0 keeps 0 from being handed out as an id. Deleted geometries also leave
    /// null until their id is reused.
    /// </summary>
    private readonly List<VertexArray?> geometries = [null];
    private readonly Stack<int> freeIds = [];
    private ushort[] shortIndices = new ushort[1024];
    private int instanceBufferIndex;

    public int CreateGeometry(VertexLayout layout)
    {
        var geometry = new VertexArray(layout);
        if (freeIds.TryPop(out var id))
        {
            geometries[id] = geometry;
            return id;
        }

        geometries.Add(geometry);
        return geometries.Count - 1;
    }

    public void WriteGeometry(int id, ReadOnlySpan<byte> vertices, ReadOnlySpan<int> indices, MeshTopology topology)
    {
        var geometry = geometries[id]!;
        geometry.Kind = topology;
        // 65,536 vertices still fit, because their highest index is 65,535.
        geometry.HasShortIndices = vertices.Length / geometry.Stride <= ushort.MaxValue + 1;
        Rlgl.EnableVertexArray(geometry.VertexArrayId);
        // The attributes refer to the buffer that was bound when they were defined, so they are
        // set again if Write returns true.
        if (geometry.Vertices.Write(vertices))
        {
            geometry.DefineAttributes();
        }

        // The vertex array remembers its index buffer, so it must still be bound here.
        geometry.Indices.Write(geometry.HasShortIndices
            ? MemoryMarshal.AsBytes(ConvertToShortIndices(indices))
            : MemoryMarshal.AsBytes(indices));
        Rlgl.DisableVertexArray();
    }

    public void WriteVertices(int id, int firstVertex, ReadOnlySpan<byte> vertices)
    {
        var geometry = geometries[id]!;
        geometry.Vertices.WriteRange(firstVertex * geometry.Stride, vertices);
    }

    public void Delete(int id)
    {
        geometries[id]!.Delete();
        geometries[id] = null;
        freeIds.Push(id);
    }

    public void WriteInstances(ReadOnlySpan<Matrix4x4> matrices)
    {
        // After buffer 7, (7 + 1) % 8 returns to buffer 0.
        instanceBufferIndex = (instanceBufferIndex + 1) % instanceBuffers.Length;
        instanceBuffers[instanceBufferIndex].Write(MemoryMarshal.AsBytes(matrices));
    }

    public void Draw(int id, int firstIndex, int indexCount, int firstInstance, int instanceCount)
    {
        var geometry = geometries[id]!;
        Rlgl.EnableVertexArray(geometry.VertexArrayId);
        Rlgl.EnableVertexBuffer(instanceBuffers[instanceBufferIndex].Number);
        if (geometry is { HasShortIndices: true, Kind: MeshTopology.Triangles })
        {
            geometry.BindInstances(firstInstance);
            // The library's instanced call expects 16-bit indices and triangles, so everything
            // else takes the path below.
            Rlgl.DrawVertexArrayElementsInstanced(firstIndex, indexCount, null, instanceCount);
            return;
        }

        var mode = geometry.Kind switch
        {
            MeshTopology.Lines => Gl.Lines,
            MeshTopology.Points => Gl.Points,
            _ => Gl.Triangles,
        };
        var (indexType, indexSize) = geometry.HasShortIndices
            ? (Gl.UnsignedShort, sizeof(ushort))
            : (Gl.UnsignedInt, sizeof(int));
        // Draws one instance at a time. A draw without instancing reads the first matrix, so the
        // attributes are moved to the next matrix before each call.
        for (var i = 0; i < instanceCount; i++)
        {
            geometry.BindInstances(firstInstance + i);
            // The offset is in bytes: index 6 starts at 12 with short indices and at 24 with int
            // indices.
            Gl.DrawElements(mode, indexCount, indexType, (void*)(firstIndex * indexSize));
        }
    }

    private ReadOnlySpan<ushort> ConvertToShortIndices(ReadOnlySpan<int> indices)
    {
        if (shortIndices.Length < indices.Length)
        {
            // At least doubles, so that slowly growing meshes don't allocate each time.
            shortIndices = new ushort[Math.Max(indices.Length, shortIndices.Length * 2)];
        }

        for (var i = 0; i < indices.Length; i++)
        {
            shortIndices[i] = (ushort)indices[i];
        }

        // The array is shared, so the result is only valid until the next call.
        return shortIndices.AsSpan(0, indices.Length);
    }
}
