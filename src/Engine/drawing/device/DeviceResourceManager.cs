using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Manages the engine's resources on the graphics device. Textures, meshes and targets are created on first use and
/// updated when they have changed.
/// </summary>
internal sealed class DeviceResourceManager(IGraphicsDevice device) : IDisposable
{
    private readonly ConcurrentQueue<(DeviceResourceKind Kind, int Number)> deletions = new();
    private readonly Texture?[] boundTextures = new Texture?[16];
    private DynamicVertex[] flatVertices = [];
    private bool isDisposed;

    public IGraphicsDevice Device => device;

    /// <summary>Binds a texture after uploading its changes.</summary>
    public void SetTexture(int unit, Texture texture)
    {
        var isUnchanged = texture.Changed.IsEmpty && !texture.IsSamplingChanged;
        if (!isUnchanged || boundTextures[unit] != texture)
        {
            if (!isUnchanged)
            {
                device.SetTexture(unit, 0); // the upload replaces the texture of the last unit that was set
            }

            var textureId = GetDeviceId(texture);
            boundTextures[unit] = texture;
            device.SetTexture(unit, textureId);
        }
    }

    /// <summary>Returns the device id of a mesh after uploading its changes.</summary>
    public int GetDeviceId(Mesh mesh)
    {
        if (mesh.Resource is null || !mesh.Resource.BelongsTo(this))
        {
            var layout = mesh.UsesFlatVertices ? VertexLayout.Flat : VertexLayout.Full;
            mesh.Resource = CreateResource(DeviceResourceKind.Geometry, device.CreateGeometry(layout));
            mesh.IsChanged = true;
        }

        if (mesh.IsChanged)
        {
            mesh.IsChanged = false;
            device.WriteGeometry(
                mesh.Resource.Number, GetVertexBytes(mesh, new IndexRange(0, mesh.VertexCount)), mesh.Indices, mesh.Kind);
        }
        else
        {
            foreach (var range in mesh.ChangedVertices)
            {
                device.WriteVertices(mesh.Resource.Number, range.First, GetVertexBytes(mesh, range));
            }
        }

        mesh.ChangedVertices.Clear();

        return mesh.Resource.Number;
    }

    public int GetDeviceId(Texture texture)
    {
        if (texture.Resource is null || !texture.Resource.BelongsTo(this))
        {
            texture.Resource = CreateResource(DeviceResourceKind.Texture,
                device.CreateTexture(texture.Width, texture.Height, texture.Format));
            texture.Changed = new PixelArea(0, 0, texture.Width, texture.Height);
            texture.IsSamplingChanged = true;
            ClearBoundTextures();
        }

        // Upload whole rows, because they are contiguous in memory.
        var (firstRow, rowCount) = (texture.Changed.Y, texture.Changed.Height);
        if (!texture.Changed.IsEmpty && texture.GetRows(firstRow, rowCount) is { IsEmpty: false } rows)
        {
            device.WriteTexture(
                texture.Resource.Number, new PixelArea(0, firstRow, texture.Width, rowCount), texture.Format, rows);
            ClearBoundTextures();
        }

        if (texture.IsSamplingChanged)
        {
            // Render textures have no mipmaps, because they would be outdated after each draw.
            var filter = texture is RenderTexture && texture.Filter != TextureFilter.Point
                ? TextureFilter.Bilinear
                : texture.Filter;
            device.SetSampling(texture.Resource.Number, filter, texture.Wrap);
            ClearBoundTextures();
        }

        texture.MarkUploaded();
        return texture.Resource.Number;
    }

    /// <summary>Returns the device id for drawing to a texture. 0 (the window) for null.</summary>
    public int GetTargetId(RenderTexture? texture)
    {
        if (!EngineObject.Exists(texture))
        {
            return 0;
        }

        if (texture.Target is null || !texture.Target.BelongsTo(this))
        {
            texture.Target = CreateResource(DeviceResourceKind.Target,
                device.CreateTarget(
                    GetDeviceId(texture), texture.Width, texture.Height, texture.HasDepth, texture.Samples));
        }

        return texture.Target.Number;
    }

    public DeviceResource CreateResource(DeviceResourceKind kind, int id) => new(this, kind, id);

    /// <summary>
    /// Clears the cache of bound textures. Needed after calls that bind textures on the device themselves.
    /// </summary>
    public void ClearBoundTextures() => Array.Clear(boundTextures);

    public void Delete(DeviceResourceKind kind, int id)
    {
        if (!isDisposed)
        {
            ClearBoundTextures();
            device.Delete(kind, id);
        }
    }

    /// <summary>Queues a resource for deletion in the next frame. Thread-safe.</summary>
    public void DeleteLater(DeviceResourceKind kind, int id) => deletions.Enqueue((kind, id));

    public void DeleteQueued()
    {
        while (deletions.TryDequeue(out var resource))
        {
            Delete(resource.Kind, resource.Number);
        }
    }

    public void Dispose()
    {
        isDisposed = true;
        device.Dispose();
    }

    /// <summary>Returns vertices in the memory layout that the mesh uses on the device.</summary>
    private ReadOnlySpan<byte> GetVertexBytes(Mesh mesh, IndexRange range)
    {
        var vertices = mesh.Vertices.Slice(range.First, range.Count);
        if (!mesh.UsesFlatVertices)
        {
            return MemoryMarshal.AsBytes(vertices);
        }

        if (flatVertices.Length < vertices.Length)
        {
            flatVertices = new DynamicVertex[Math.Max(vertices.Length, flatVertices.Length * 2)];
        }

        for (var i = 0; i < vertices.Length; i++)
        {
            ref readonly var vertex = ref vertices[i];
            flatVertices[i] = new DynamicVertex(vertex.Position, vertex.Color, vertex.Uv0);
        }

        return MemoryMarshal.AsBytes(flatVertices.AsSpan(0, vertices.Length));
    }
}
