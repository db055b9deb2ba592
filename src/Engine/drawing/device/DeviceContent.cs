using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Manages the engine's resources on the graphics device. Textures, meshes and targets are created on first use and
/// updated when they have changed.
/// </summary>
internal sealed class DeviceContent(IGraphicsDevice device) : IDisposable
{
    private readonly ConcurrentQueue<(DeviceResourceKind Kind, int Number)> forgotten = new();
    private readonly Texture?[] units = new Texture?[16];
    private FlatVertex[] flatVertices = [];
    private bool isDisposed;

    public IGraphicsDevice Device => device;

    /// <summary>Binds a texture after uploading its changes.</summary>
    public void SetTexture(int unit, Texture texture)
    {
        var isFresh = texture.Changed.IsEmpty && !texture.IsSamplingChanged;
        if (!isFresh || units[unit] != texture)
        {
            if (!isFresh)
            {
                device.SetTexture(unit, 0); // the upload replaces the texture of the last unit that was set
            }

            var number = NumberOf(texture);
            units[unit] = texture;
            device.SetTexture(unit, number);
        }
    }

    /// <summary>Returns the device id of a mesh after uploading its changes.</summary>
    public int NumberOf(Mesh mesh)
    {
        if (mesh.Resource is null || !mesh.Resource.BelongsTo(this))
        {
            var layout = mesh.IsFlat ? VertexLayout.Flat : VertexLayout.Full;
            mesh.Resource = Keep(DeviceResourceKind.Geometry, device.CreateGeometry(layout));
            mesh.IsChanged = true;
        }

        if (mesh.IsChanged)
        {
            mesh.IsChanged = false;
            device.WriteGeometry(
                mesh.Resource.Number, BytesOf(mesh, new IndexRange(0, mesh.VertexCount)), mesh.Indices, mesh.Kind);
        }
        else
        {
            foreach (var part in mesh.ChangedVertices)
            {
                device.WriteVertices(mesh.Resource.Number, part.First, BytesOf(mesh, part));
            }
        }

        mesh.ChangedVertices.Clear();

        return mesh.Resource.Number;
    }

    public int NumberOf(Texture texture)
    {
        if (texture.Resource is null || !texture.Resource.BelongsTo(this))
        {
            texture.Resource = Keep(DeviceResourceKind.Texture,
                device.CreateTexture(texture.Width, texture.Height, texture.Format));
            texture.Changed = new PixelArea(0, 0, texture.Width, texture.Height);
            texture.IsSamplingChanged = true;
            ForgetUnits();
        }

        // Upload whole rows, because they are contiguous in memory.
        var (first, count) = (texture.Changed.Y, texture.Changed.Height);
        if (!texture.Changed.IsEmpty && texture.RowsOf(first, count) is { IsEmpty: false } rows)
        {
            device.WriteTexture(
                texture.Resource.Number, new PixelArea(0, first, texture.Width, count), texture.Format, rows);
            ForgetUnits();
        }

        if (texture.IsSamplingChanged)
        {
            // Render textures have no mipmaps, because they would be outdated after each draw.
            var filter = texture is RenderTexture && texture.Filter != TextureFilter.Point
                ? TextureFilter.Bilinear
                : texture.Filter;
            device.SetSampling(texture.Resource.Number, filter, texture.Wrap);
            ForgetUnits();
        }

        texture.MarkFresh();
        return texture.Resource.Number;
    }

    /// <summary>Returns the device id for drawing to a texture. 0 (the window) for null.</summary>
    public int TargetOf(RenderTexture? texture)
    {
        if (!EngineObject.Exists(texture))
        {
            return 0;
        }

        if (texture.Target is null || !texture.Target.BelongsTo(this))
        {
            texture.Target = Keep(DeviceResourceKind.Target,
                device.CreateTarget(
                    NumberOf(texture), texture.Width, texture.Height, texture.HasDepth, texture.Samples));
        }

        return texture.Target.Number;
    }

    public DeviceResource Keep(DeviceResourceKind kind, int number) => new(this, kind, number);

    /// <summary>
    /// Clears the cache of bound textures. Needed after calls that bind textures on the device themselves.
    /// </summary>
    public void ForgetUnits() => Array.Clear(units);

    public void Delete(DeviceResourceKind kind, int number)
    {
        if (!isDisposed)
        {
            ForgetUnits();
            device.Delete(kind, number);
        }
    }

    /// <summary>Queues a resource for deletion in the next frame. Thread-safe.</summary>
    public void DeleteLater(DeviceResourceKind kind, int number) => forgotten.Enqueue((kind, number));

    public void DeleteForgotten()
    {
        while (forgotten.TryDequeue(out var thing))
        {
            Delete(thing.Kind, thing.Number);
        }
    }

    public void Dispose()
    {
        isDisposed = true;
        device.Dispose();
    }

    /// <summary>Returns vertices in the memory layout that the mesh uses on the device.</summary>
    private ReadOnlySpan<byte> BytesOf(Mesh mesh, IndexRange part)
    {
        var vertices = mesh.Vertices.Slice(part.First, part.Count);
        if (!mesh.IsFlat)
        {
            return MemoryMarshal.AsBytes(vertices);
        }

        if (flatVertices.Length < vertices.Length)
        {
            flatVertices = new FlatVertex[Math.Max(vertices.Length, flatVertices.Length * 2)];
        }

        for (var i = 0; i < vertices.Length; i++)
        {
            ref readonly var vertex = ref vertices[i];
            flatVertices[i] = new FlatVertex(vertex.Position, vertex.Color, vertex.Uv0);
        }

        return MemoryMarshal.AsBytes(flatVertices.AsSpan(0, vertices.Length));
    }
}
