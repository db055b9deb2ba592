using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Draws the UI objects below it. The topmost canvas of a tree decides how it gets on the screen; those inside it are
/// drawn at their place among their neighbours, or in an order of their own if they override it. An inner canvas is
/// also put in order by itself: put what comes and goes all the time into one. One that is off hides all below it.
/// </summary>
/// <remarks>
/// A canvas, and what renders below it, is seen by its own camera only, and only on layers that this camera draws.
/// </remarks>
[Authored]
public sealed partial class Canvas : Component, IDrawScope
{
    private CanvasMode mode;
    private Camera? camera;
    private int sortingOrder;
    private bool overridesSorting;
    private CanvasChannels extraChannels;

    /// <summary>Counts for the root only.</summary>
    public CanvasMode Mode
    {
        get => mode;
        set
        {
            mode = value;
            MarkDirty();
        }
    }

    /// <summary>The camera that draws it, the root's for inner canvases; none on the screen itself.</summary>
    public Camera? Camera
    {
        get => !IsRoot ? Root.Camera
            : mode != CanvasMode.Screen && Exists(camera) ? camera
            : null;
        set
        {
            // Kept for the day on which an inner canvas stands alone; the root's is never touched from below.
            camera = value;
            MarkDirty();
        }
    }

    /// <summary>
    /// Higher is in front, on one scale with all renderers. Inner canvases read the outer one's unless they override
    /// it.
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

    /// <summary>How far in front of its camera it stands.</summary>
    public float PlaneDistance { get; set; } = 100f;

    /// <summary>Pixels of the screen for each unit of the canvas.</summary>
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

    /// <summary>Whether what it draws takes pointers.</summary>
    public bool TakesPointers { get; set; } = true;

    public bool IsRoot => Outer is null;

    /// <summary>The topmost canvas above, or this one.</summary>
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

    /// <summary>Its size and place come from the screen or a camera.</summary>
    internal bool FollowsScreen => IsRoot && mode != CanvasMode.World;

    internal bool IsOrderedAlone => overridesSorting || IsRoot;

    /// <summary>The nearest canvas, from this one upwards, with an order of its own: all that comes and goes as one.</summary>
    internal Canvas Panel => IsOrderedAlone ? this : Outer!.Panel;

    private Canvas? Outer => UiSystem.Current.CanvasAbove(UiRect);

    /// <summary>
    /// A finger's place, in pixels, as units of a canvas that fills the screen; both from the lower left corner.
    /// </summary>
    public Vector2 ScreenToUnits(Vector2 pixels) => pixels / PixelsPerUnit;

    /// <summary>The way back from <see cref="ScreenToUnits"/>.</summary>
    public Vector2 UnitsToScreen(Vector2 units) => units * PixelsPerUnit;

    protected override void OnEnabled()
    {
        UiSystem.Current.Add(this);
        FollowScreen();
    }

    protected override void OnDisabled() => UiSystem.Current.Remove(this);

    protected override void OnDestroyed() => EngineObject.Destroy(Mesh);

    /// <summary>What is below belongs to it from now on, also while it is off.</summary>
    private protected override void Attached()
    {
        UiRect.Canvas = this;
        Owner.DrawScope = this;
    }

    /// <summary>Takes over the size of the screen or of what the camera sees, and the camera's place.</summary>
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
