/*
 * Draws a frame in RenderFrame: old device resources are deleted, the cameras are arranged and
 * rendered, and the screen comes last. Each view begins the shared draw list, lets the sources
 * fill it in Collect and has the painter turn it into device calls, so one view must be painted
 * before the next begins. Textures and meshes reach the device lazily through TargetOf and the
 * NumberOf methods, which create what is missing and upload what is marked as changed.
 */
using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// All drawing of one engine: asks the sources for what each camera sees, paints it, and brings textures and meshes to
/// the graphics device when they are first needed there or have changed.
/// </summary>
internal sealed class DrawingSystem : IDisposable
{
    private readonly ConcurrentQueue<(DeviceResourceKind Kind, int Number)> forgotten = new();
    private readonly List<IDrawSource> sources = [];
    private readonly DrawList list = new();
    private readonly DrawListPainter painter;
    /// <summary>
    /// The texture last bound to each unit, by which SetTexture leaves out repeated bindings. Units
    /// run from 0 to 15; a higher one throws.
    /// </summary>
    private readonly Texture?[] units = new Texture?[16];
    private bool isDisposed;

    public DrawingSystem(IGraphicsDevice device)
    {
        Device = device;
        painter = new DrawListPainter(this);
    }

    public static DrawingSystem Current => EngineHost.Current.Drawing;

    public IGraphicsDevice Device { get; }

    public RenderTexturePool Pool { get; } = new();

    public PropertyBlock Globals { get; } = new();

    /// <summary>The number of the current picture; each is seen from a place of its own.</summary>
    public int ViewNumber { get; private set; }

    public int LastDrawCalls { get; private set; }

    private int drawCalls;

    public void Add(IDrawSource source) => sources.Add(source);

    public void Remove(IDrawSource source) => sources.Remove(source);

    /// <summary>The drawing of one frame: cameras in their order, then what stands on the screen itself.</summary>
    public void RenderFrame()
    {
        DeleteForgotten();
        Pool.Tidy();
        // Forgets the bindings, so the first use of a unit in a frame goes to the device whatever
        // was bound there before.
        Array.Clear(units);
        Camera.Arrange();
        for (var i = 0; i < Camera.All.Count; i++)
        {
            Render(Camera.All[i]);
        }

        RenderScreen();
        (LastDrawCalls, drawCalls) = (drawCalls, 0);
    }

    public void Render(Camera camera)
    {
        var area = camera.PixelArea;
        if (area.IsEmpty)
        {
            return;
        }

        Device.SetTarget(TargetOf(camera.Target), area);
        Device.SetScissor(null);
        if (camera.ClearMode != ClearMode.Nothing)
        {
            // For Depth the colour is null, which keeps the image of earlier cameras; Sky and
            // Color both pass the background here.
            Device.Clear(camera.ClearMode == ClearMode.Depth ? null : camera.Background, depth: true);
        }

        list.Begin(camera, camera.CullingMask, camera.WorldToClip, camera.Transform.Position, camera.Transform.Forward,
            area.Width, area.Height);
        Collect();
        Paint();
    }

    /// <summary>
    /// Returns 0, the window, for no texture and for one that no longer exists. Otherwise the
    /// target is made at the first request, around the device texture from NumberOf, and made anew
    /// if it belongs to another drawing system.
    /// </summary>
    public int TargetOf(RenderTexture? texture)
    {
        if (!EngineObject.Exists(texture))
        {
            return 0;
        }

        if (texture.Target is null || !texture.Target.BelongsTo(this))
        {
            texture.Target = new DeviceResource(this, DeviceResourceKind.Target,
                Device.CreateTarget(NumberOf(texture), texture.Width, texture.Height, texture.HasDepth));
        }

        return texture.Target.Number;
    }

    public void ReadPixels(RenderTexture? texture, PixelArea area, Span<Color32> pixels) =>
        Device.ReadPixels(TargetOf(texture), area, pixels);

    /// <summary>Binds a texture, with its latest pixels.</summary>
    public void SetTexture(int unit, Texture texture)
    {
        // A texture that is already bound still goes through NumberOf when its pixels or sampling
        // have changed, since that is where they are uploaded.
        var isFresh = texture.Changed.IsEmpty && !texture.IsSamplingChanged;
        if (!isFresh || units[unit] != texture)
        {
            units[unit] = texture;
            Device.SetTexture(unit, NumberOf(texture));
        }
    }

    /// <summary>The number of a mesh on the device, with its latest vertices.</summary>
    public int NumberOf(Mesh mesh)
    {
        if (mesh.Resource is null || !mesh.Resource.BelongsTo(this))
        {
            mesh.Resource = new DeviceResource(this, DeviceResourceKind.Geometry,
                Device.CreateGeometry(VertexLayout.Full));
            // New geometry has no content yet, so the vertices must be written even if the mesh
            // hasn't changed since an earlier upload.
            mesh.IsChanged = true;
        }

        if (mesh.IsChanged)
        {
            mesh.IsChanged = false;
            Device.WriteGeometry(mesh.Resource.Number, MemoryMarshal.AsBytes(mesh.Vertices), mesh.Indices);
        }

        return mesh.Resource.Number;
    }

    public void Delete(DeviceResourceKind kind, int number)
    {
        if (!isDisposed)
        {
            Device.Delete(kind, number);
        }
    }

    /// <summary>From any thread.</summary>
    public void DeleteLater(DeviceResourceKind kind, int number) => forgotten.Enqueue((kind, number));

    public void Dispose()
    {
        // Set first, so that a Delete that comes during or after the disposal of the device no
        // longer reaches it.
        isDisposed = true;
        Device.Dispose();
    }

    public void Draw(int geometry, int firstIndex, int indexCount, int firstPlace = 0, int placeCount = 1)
    {
        drawCalls++;
        Device.Draw(geometry, firstIndex, indexCount, firstPlace, placeCount);
    }

    private void Paint()
    {
        ViewNumber++;
        painter.Paint(list);
    }

    private void RenderScreen()
    {
        int width = App.ScreenWidth, height = App.ScreenHeight;
        // Maps pixels to clip space, scaling before moving: at a width of 800, x = 0 becomes -1,
        // 400 becomes 0 and 800 becomes 1. Depth is flattened to 0.
        var toClip = System.Numerics.Matrix4x4.CreateScale(2f / width, 2f / height, 0f)
            * System.Numerics.Matrix4x4.CreateTranslation(-1f, -1f, 0f);
        list.Begin(null, Layers.All, toClip, default, Maths.Forward, width, height);
        Collect();
        if (list.Count > 0)
        {
            Device.SetTarget(0, new PixelArea(0, 0, width, height));
            Paint();
        }
    }

    private void Collect()
    {
        for (var i = 0; i < sources.Count; i++)
        {
            // A source that fails is logged and the rest still draw; what it had put in the list
            // before stays there.
            try
            {
                sources[i].Draw(list);
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, sources[i].ToString());
            }
        }
    }

    private int NumberOf(Texture texture)
    {
        if (texture.Resource is null || !texture.Resource.BelongsTo(this))
        {
            texture.Resource = new DeviceResource(this, DeviceResourceKind.Texture,
                Device.CreateTexture(texture.Width, texture.Height, (texture as RenderTexture)?.Format ?? default));
            // Marks everything as changed, so that the steps below give the new device texture its
            // pixels and sampling.
            texture.Changed = new PixelArea(0, 0, texture.Width, texture.Height);
            texture.IsSamplingChanged = true;
        }

        if (!texture.Changed.IsEmpty && !texture.Pixels.IsEmpty)
        {
            Write(texture, texture.Changed);
        }

        // Reset even if there were no pixels to send, or SetTexture would take the texture as
        // changed at its next binding.
        texture.Changed = default;
        if (texture.IsSamplingChanged)
        {
            texture.IsSamplingChanged = false;
            Device.SetSampling(texture.Resource.Number, texture.Filter, texture.Wrap);
        }

        return texture.Resource.Number;
    }

    /// <summary>Whole rows are sent, as they lie together in memory.</summary>
    private void Write(Texture texture, PixelArea changed)
    {
        // For a texture 256 wide, a change of 10 by 3 pixels at (5, 20) sends 3 full rows: 768
        // pixels from index 5120.
        var rows = new PixelArea(0, changed.Y, texture.Width, changed.Height);
        Device.WriteTexture(texture.Resource!.Number, rows,
            texture.Pixels.Slice(rows.Y * texture.Width, rows.Height * texture.Width));
    }

    private void DeleteForgotten()
    {
        while (forgotten.TryDequeue(out var thing))
        {
            Device.Delete(thing.Kind, thing.Number);
        }
    }
}
