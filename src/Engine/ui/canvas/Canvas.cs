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
        get => IsOrderedAlone ? sortingOrder : Outer!.SortingOrder;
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
            while (root.Outer is { } outer)
            {
                root = outer;
            }

            return root;
        }
    }

    public UiRect UiRect => UiRect.Of(this);

    /// <summary>True if size and position are set by the screen or a camera.</summary>
    internal bool FollowsScreen => IsRoot && mode != CanvasMode.World;

    internal bool IsOrderedAlone => overridesSorting || IsRoot;

    /// <summary>
    /// Nearest canvas with its own sorting order, starting with this one. Usually corresponds to a panel.
    /// </summary>
    internal Canvas Panel => IsOrderedAlone ? this : Outer!.Panel;

    private Canvas? Outer => UiSystem.Current.CanvasAbove(UiRect);

    /// <summary>Converts screen pixels to units of a full-screen canvas. Both start at the lower left corner.</summary>
    public Vector2 ScreenToUnits(Vector2 pixels) => pixels / PixelsPerUnit;

    /// <summary>Converts units of a full-screen canvas to screen pixels.</summary>
    public Vector2 UnitsToScreen(Vector2 units) => units * PixelsPerUnit;

    protected override void OnEnabled()
    {
        UiSystem.Current.Add(this);
        FollowScreen();
    }

    protected override void OnDisabled() => UiSystem.Current.Remove(this);

    protected override void OnDestroyed() => EngineObject.Destroy(Mesh);

    /// <summary>
    /// Registers the canvas with its object, even if disabled, because objects below belong to this canvas either way.
    /// </summary>
    private protected override void Attached()
    {
        UiRect.Canvas = this;
        Owner.DrawScope = this;
    }

    /// <summary>Adjusts size, position and scale to the screen or the camera.</summary>
    internal void FollowScreen()
    {
        if (!IsRoot)
        {
            PixelsPerUnit = Root.PixelsPerUnit;
            return;
        }

        var view = Camera;
        var pixels = view is null
            ? new Vector2(App.ScreenWidth, App.ScreenHeight)
            : new Vector2(view.PixelWidth, view.PixelHeight);
        var scaler = Owner.GetComponent<CanvasScaler>();
        PixelsPerUnit = scaler is { IsActiveAndEnabled: true } ? scaler.ScaleFor(pixels) : 1f;
        if (!FollowsScreen)
        {
            return;
        }

        var size = pixels / PixelsPerUnit;
        UiRect.SetRootSize(size);
        if (view is null)
        {
            Transform.SetPositionAndRotation(new Vector3(pixels * UiRect.Pivot, 0f), Quaternion.Identity);
            Transform.LocalScale = new Vector3(PixelsPerUnit);
            return;
        }

        var height = view.IsOrthographic
            ? view.OrthographicSize * 2f
            : PlaneDistance * 2f / view.Projection.M22;
        var scale = height / MathF.Max(size.Y, 1f);
        var rotation = view.Transform.Rotation;
        var corner = new Vector3((UiRect.Pivot - new Vector2(0.5f)) * size * scale, PlaneDistance);
        Transform.SetPositionAndRotation(view.Transform.Position + Vector3.Transform(corner, rotation), rotation);
        Transform.LocalScale = new Vector3(scale);
    }
}
