namespace FleetEngine;

/// <summary>
/// Components of this object that take part in drawing and layout. They register themselves while enabled, so no searches
/// are needed.
/// </summary>
public sealed partial class UiRect
{
    private List<ILayoutElement>? layoutElements;
    private List<ILayoutController>? layoutControllers;

    /// <summary>Canvas component on this object, even if disabled.</summary>
    internal Canvas? Canvas
    {
        get => Exists(field) ? field : null;
        set;
    }

    /// <summary>Cached result of <see cref="UiSystem.GetCanvas"/>. Valid while the tree version is unchanged.</summary>
    internal Canvas? CachedCanvas { get; set; }

    internal int CachedCanvasVersion { get; set; } = -1;

    /// <summary>Elements of this object and its children in the canvas.</summary>
    internal CanvasBranch Branch { get; set; }

    internal CanvasGroup? Group { get; set; }

    internal Graphic? Graphic { get; set; }

    internal RectMask? RectMask { get; set; }

    internal ShapeMask? ShapeMask { get; set; }

    /// <summary>Components that provide size requirements.</summary>
    internal List<ILayoutElement> LayoutElements => layoutElements ??= [];

    /// <summary>Components that resize this object or arrange its children.</summary>
    internal List<ILayoutController> LayoutControllers => layoutControllers ??= [];

    internal bool IsLayoutQueued { get; set; }

    internal bool HasLayoutControllers => layoutControllers is { Count: > 0 };
}
