using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Draws the UI objects below it. The root canvas decides how the UI is displayed. Inner canvases are drawn in place, or by
/// their own sorting order if they override it. Each canvas is updated separately, so put frequently changing objects into
/// a canvas of their own. A disabled canvas hides everything below it.
/// </summary>
/// <remarks>
/// The canvas and all renderers below it are drawn only by its own camera, and only on layers that this camera includes.
/// </remarks>
[Authored]
public sealed partial class Canvas : Component, IDrawScope
{
    private CanvasMode mode;
    private Camera? camera;
    private int sortingOrder;
    private bool overridesSorting;
    private CanvasChannels extraChannels;

    /// <summary>How the canvas is displayed. Only used for root canvases.</summary>
    public CanvasMode Mode
    {
        get => mode;
        set
        {
            mode = value;
            MarkDirty();
        }
    }

    /// <summary>
    /// Camera that draws the canvas; the root's camera for inner canvases. Null if drawn directly to the screen.
    /// </summary>
    public Camera? Camera
    {
        get => !IsRoot ? Root.Camera
            : mode != CanvasMode.Screen && Exists(camera) ? camera
            : null;
        set
        {
            // Inner canvases store the value in case they become a root later, but don't change the root's camera.
            camera = value;
            MarkDirty();
        }
    }

    /// <summary>
    /// Drawing order: higher values are in front. Shared with all other renderers. Inner canvases return the outer
    /// canvas's value unless they override it.
    /// </summary>
    public int SortingOrder
    {
        get => HasOwnSorting ? sortingOrder : Outer!.SortingOrder;
        set => sortingOrder = value;
    }

    public bool OverridesSorting
    {
        get => overridesSorting;
        set
        {
            overridesSorting = value;
            Outer?.MarkDirty();
        }
    }

    /// <summary>Distance between the canvas and its camera, in world units.</summary>
    public float PlaneDistance { get; set; } = 100f;

    /// <summary>Screen pixels per canvas unit.</summary>
    public float PixelsPerUnit { get; private set; } = 1f;

    public CanvasChannels ExtraChannels
    {
        get => extraChannels;
        set
        {
            extraChannels = value;
            MarkDirty();
        }
    }

    /// <summary>True if objects on this canvas receive pointer events.</summary>
    public bool TakesPointers { get; set; } = true;

    public bool IsRoot => Outer is null;

    /// <summary>Topmost canvas in the hierarchy; may be this one.</summary>
    public Canvas Root
    {
        get
        {
            var root = this;
            while (root.Outer is { } parentCanvas)
            {
                root = parentCanvas;
            }

            return root;
        }
    }

    public UiRect UiRect => UiRect.Of(this);

    /// <summary>True if size and position are set by the screen or a camera.</summary>
    internal bool FollowsScreen => IsRoot && mode != CanvasMode.World;

    internal bool HasOwnSorting => overridesSorting || IsRoot;

    /// <summary>
    /// Nearest canvas with its own sorting order, starting with this one. Usually corresponds to a panel.
    /// </summary>
    internal Canvas Panel => HasOwnSorting ? this : Outer!.Panel;

    private Canvas? Outer => UiSystem.Current.FindParentCanvas(UiRect);

    /// <summary>Converts screen pixels to units of a full-screen canvas. Both start at the lower left corner.</summary>
    public Vector2 ScreenToUnits(Vector2 pixels) => pixels / PixelsPerUnit;

    /// <summary>Converts units of a full-screen canvas to screen pixels.</summary>
    public Vector2 UnitsToScreen(Vector2 units) => units * PixelsPerUnit;

    protected override void OnEnabled()
    {
        UiSystem.Current.AddCanvas(this);
        FitToScreen();
    }

    protected override void OnDisabled() => UiSystem.Current.RemoveCanvas(this);

    protected override void OnDestroyed() => EngineObject.Destroy(Mesh);

    /// <summary>
    /// Registers the canvas with its object, even if disabled, because objects below belong to this canvas either way.
    /// </summary>
    private protected override void OnAttached()
    {
        UiRect.Canvas = this;
        Owner.DrawScope = this;
    }

    /// <summary>Adjusts size, position and scale to the screen or the camera.</summary>
    internal void FitToScreen()
    {
        if (!IsRoot)
        {
            PixelsPerUnit = Root.PixelsPerUnit;
            return;
        }

        var viewCamera = Camera;
        var pixels = viewCamera is null
            ? new Vector2(App.ScreenWidth, App.ScreenHeight)
            : new Vector2(viewCamera.PixelWidth, viewCamera.PixelHeight);
        var scaler = Owner.GetComponent<CanvasScaler>();
        PixelsPerUnit = scaler is { IsActiveAndEnabled: true } ? scaler.ScaleFor(pixels) : 1f;
        if (!FollowsScreen)
        {
            return;
        }

        var size = pixels / PixelsPerUnit;
        UiRect.SetRootSize(size);
        if (viewCamera is null)
        {
            Transform.SetPositionAndRotation(new Vector3(pixels * UiRect.Pivot, 0f), Quaternion.Identity);
            Transform.LocalScale = new Vector3(PixelsPerUnit);
            return;
        }

        var height = viewCamera.IsOrthographic
            ? viewCamera.OrthographicSize * 2f
            : PlaneDistance * 2f / viewCamera.Projection.M22;
        var scale = height / MathF.Max(size.Y, 1f);
        var rotation = viewCamera.Transform.Rotation;
        var origin = new Vector3((UiRect.Pivot - new Vector2(0.5f)) * size * scale, PlaneDistance);
        Transform.SetPositionAndRotation(viewCamera.Transform.Position + Vector3.Transform(origin, rotation), rotation);
        Transform.LocalScale = new Vector3(scale);
    }
}
