using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Draws the frames of an engine: collects the items of each camera, draws them, and runs the camera's effects and
/// callbacks.
/// </summary>
internal sealed partial class DrawingSystem : IDisposable
{
    private readonly List<IDrawSource> sources = [];
    private readonly DrawList drawList = new();
    private readonly DrawListRenderer listRenderer;
    private readonly SkyRenderer skyRenderer;
    private int drawCallCount;
    private bool hasWindowImage;

    public DrawingSystem(IGraphicsDevice device)
    {
        Content = new DeviceResourceManager(device);
        Lights = new LightSelector(Globals);
        listRenderer = new DrawListRenderer(this);
        skyRenderer = new SkyRenderer(this);
    }

    public static DrawingSystem Current => EngineHost.Current.Drawing;

    public DeviceResourceManager Content { get; }

    public IGraphicsDevice Device => Content.Device;

    public RenderTexturePool Pool { get; } = new();

    public PropertyBlock Globals { get; } = new();

    public LightSelector Lights { get; }

    public DebugLines DebugLines { get; } = new();

    /// <summary>Incremented for each view, so that shader programs notice when they need a new view matrix.</summary>
    public int ViewVersion { get; private set; }

    /// <summary>Number of draw calls in the last complete frame.</summary>
    public int LastDrawCallCount { get; private set; }

    public void Add(IDrawSource source) => sources.Add(source);

    public void Remove(IDrawSource source) => sources.Remove(source);

    /// <summary>Draws one frame: all cameras in their order, then the screen's own list.</summary>
    public void RenderFrame()
    {
        Content.DeleteQueued();
        Content.ClearBoundTextures();
        Pool.DestroyUnused();
        WriteFrameGlobals();
        Camera.SortByDepth();
        hasWindowImage = false;
        for (var i = 0; i < Camera.All.Count; i++)
        {
            var camera = Camera.All[i];
            Render(camera);

            // A camera that disabled itself while drawing is no longer in the list.
            i -= i < Camera.All.Count && Camera.All[i] == camera ? 0 : 1;
        }

        DebugLines.RemoveExpired();
        RenderScreen();
        (LastDrawCallCount, drawCallCount) = (drawCallCount, 0);
    }

    public void Render(Camera camera)
    {
        var area = camera.PixelArea;
        if (area.IsEmpty)
        {
            return;
        }

        var target = Content.GetTargetId(camera.Target);
        Device.SetTarget(target, area);
        var isCleared = Clear(camera, isFirst: target == 0 && !hasWindowImage);
        hasWindowImage |= target == 0;
        drawList.Reset(camera, camera.CullingMask, camera.WorldToClip, camera.Transform.Position, camera.Transform.Forward,
            area.Width, area.Height);
        drawList.HasDepth = !isCleared;
        CollectItems();
        Lights.RankLights(drawList.ViewerPosition);
        skyRenderer.DrawSky(camera);
        RenderDrawList();
        camera.RunHooks(this);
    }

    public void Draw(int geometry, int firstIndex, int indexCount, int firstInstance, int instanceCount)
    {
        drawCallCount++;
        Device.Draw(geometry, firstIndex, indexCount, firstInstance, instanceCount);
    }

    public void Dispose() => Content.Dispose();

    /// <summary>
    /// Draws the items that belong to no camera. They are measured in pixels and are on top of all cameras.
    /// </summary>
    private void RenderScreen()
    {
        int width = App.ScreenWidth, height = App.ScreenHeight;
        var toClip = Matrix4x4.CreateScale(2f / width, 2f / height, 0f) * Matrix4x4.CreateTranslation(-1f, -1f, 0f);
        drawList.Reset(null, Layers.All, toClip, default, Maths.Forward, width, height);
        CollectItems();
        if (drawList.Count == 0 && hasWindowImage)
        {
            return;
        }

        Device.SetTarget(0, new PixelArea(0, 0, width, height));
        Device.Clear(hasWindowImage ? null : Color.Black, clearsDepth: true);
        RenderDrawList();
    }

    /// <param name="isFirst">
    /// True if nothing was drawn to the window in this frame. The window must then be cleared, because it would show the
    /// previous frame.
    /// </param>
    /// <returns>True if the depth buffer was cleared.</returns>
    private bool Clear(Camera camera, bool isFirst)
    {
        if (camera.ClearMode is ClearMode.Sky or ClearMode.Color)
        {
            Device.Clear(camera.Background, clearsDepth: true);
        }
        else if (isFirst || camera.ClearMode == ClearMode.Depth)
        {
            Device.Clear(isFirst ? Color.Black : null, clearsDepth: true);
        }
        else
        {
            return false;
        }

        return true;
    }

    private void CollectItems()
    {
        for (var i = 0; i < sources.Count; i++)
        {
            try
            {
                sources[i].Draw(drawList);
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, sources[i].ToString());
            }
        }
    }

    private void WriteFrameGlobals()
    {
        Globals.SetVector(StandardUniforms.Time, new Vector4(
            Graphics.ToShaderTime(Clock.Now), (float)Math.Sin(Clock.Now),
            Clock.Delta, Graphics.ToShaderTime(Clock.RealNow)));
        Atmosphere.WriteTo(Globals);
    }

    private void RenderDrawList()
    {
        Globals.SetVector(StandardUniforms.CameraPosition, new Vector4(drawList.ViewerPosition, 1));
        BeginView(drawList.Width, drawList.Height);
        listRenderer.Render(drawList);
    }

    private void BeginView(int width, int height)
    {
        ViewVersion++;
        Globals.SetVector(StandardUniforms.Screen, new Vector4(width, height, 1f / width, 1f / height));
    }
}
