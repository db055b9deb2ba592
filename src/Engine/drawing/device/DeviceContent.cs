using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// What an engine has on its graphics device: textures, meshes and targets are made there when they are first needed
/// and brought up to date when they have changed.
/// </summary>
internal sealed class DeviceContent(IGraphicsDevice device) : IDisposable
{
    private readonly ConcurrentQueue<(DeviceResourceKind Kind, int Number)> forgotten = new();
    private readonly Texture?[] units = new Texture?[16];
    private FlatVertex[] flatVertices = [];
    private bool isDisposed;

    public IGraphicsDevice Device => device;

    /// <summary>Binds a texture, with its latest pixels.</summary>
    public void SetTexture(int unit, Texture texture)
    {
        var isFresh = texture.Changed.IsEmpty && !texture.IsSamplingChanged;
        if (!isFresh || units[unit] != texture)
        {
            var number = NumberOf(texture);
            units[unit] = texture;
            device.SetTexture(unit, number);
        }
    }

    /// <summary>The number of a mesh, with its latest vertices.</summary>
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

        // Whole rows are sent, as they lie together in memory.
        var (first, count) = (texture.Changed.Y, texture.Changed.Height);
        if (!texture.Changed.IsEmpty && texture.RowsOf(first, count) is { IsEmpty: false } rows)
        {
            device.WriteTexture(
                texture.Resource.Number, new PixelArea(0, first, texture.Width, count), texture.Format, rows);
            ForgetUnits();
        }

        if (texture.IsSamplingChanged)
        {
            // What is drawn into has no smaller copies, as each drawing would make them stale.
            var filter = texture is RenderTexture && texture.Filter != TextureFilter.Point
                ? TextureFilter.Bilinear
                : texture.Filter;
            device.SetSampling(texture.Resource.Number, filter, texture.Wrap);
            ForgetUnits();
        }

        texture.MarkFresh();
        return texture.Resource.Number;
    }

    /// <summary>The number to draw into a texture by; the window's for none.</summary>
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

    /// <summary>The device binds textures to write them, so no unit is sure to hold what it did.</summary>
    public void ForgetUnits() => Array.Clear(units);

    public void Delete(DeviceResourceKind kind, int number)
    {
        if (!isDisposed)
        {
            ForgetUnits();
            device.Delete(kind, number);
        }
    }

    /// <summary>From any thread; the main one deletes it in the next frame.</summary>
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

    /// <summary>Some vertices as the mesh's geometry has them.</summary>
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
