namespace FleetEngine;

/// <summary>
/// What of this object takes part in drawing and layout. The components enter themselves while they are active, so the
/// passes over a canvas need no search.
/// </summary>
public sealed partial class UiRect
{
    private List<ILayoutElement>? layoutElements;
    private List<ILayoutController>? layoutControllers;

    /// <summary>The canvas on this very object, on or off.</summary>
    internal Canvas? Canvas
    {
        get => Exists(field) ? field : null;
        set;
    }

    /// <summary>The answer of <see cref="UiSystem.CanvasOf"/>, good while the tree is as it was then.</summary>
    internal Canvas? CanvasAbove { get; set; }

    internal int CanvasAboveVersion { get; set; } = -1;

    /// <summary>Where the canvas has it and what is below it.</summary>
    internal CanvasBranch Branch { get; set; }

    internal CanvasGroup? Group { get; set; }

    internal Graphic? Graphic { get; set; }

    internal RectMask? RectMask { get; set; }

    internal ShapeMask? ShapeMask { get; set; }

    /// <summary>What says how large the object wants to be.</summary>
    internal List<ILayoutElement> LayoutElements => layoutElements ??= [];

    /// <summary>What sets the size of this object or places its children.</summary>
    internal List<ILayoutController> LayoutControllers => layoutControllers ??= [];

    internal bool IsLayoutWaiting { get; set; }

    internal bool HasLayoutControllers => layoutControllers is { Count: > 0 };
}
