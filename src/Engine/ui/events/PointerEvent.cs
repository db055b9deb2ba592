using System.Numerics;

namespace FleetEngine;

/// <summary>
/// State of a pointer, passed to event handlers. Each pointer reuses its instance, so copy values that you need later.
/// </summary>
public sealed class PointerEvent
{
    internal PointerEvent(int pointerId) => PointerId = pointerId;

    /// <summary>Index of the touch; 0 for the mouse.</summary>
    public int PointerId { get; }

    /// <summary>Position in pixels from the lower left corner of the screen.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Position where the pointer was pressed.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>Movement since the previous frame.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Notches of the mouse wheel. Positive is away from the user.</summary>
    public float Wheel { get; internal set; }

    /// <summary>Topmost object under the pointer.</summary>
    public SceneObject? Hit { get; internal set; }

    /// <summary>Object that received the press. It will also receive the release.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>Object that receives drag events.</summary>
    public SceneObject? Dragged { get; internal set; }

    /// <summary>Camera that draws the object under the pointer; null if drawn directly to the screen.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>Camera that drew the object on which the pointer was pressed.</summary>
    public Camera? PressCamera { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>
    /// Set this to false in <see cref="IPotentialDragHandler"/> to start dragging without a minimum distance.
    /// </summary>
    public bool UsesDragThreshold { get; set; } = true;

    /// <summary>False to suppress the click event after the release.</summary>
    public bool CanClick { get; set; }

    /// <summary>Number of consecutive quick clicks on the same object, including the current one.</summary>
    public int ClickCount { get; internal set; }

    /// <summary>Objects that received the enter event, innermost first.</summary>
    internal List<SceneObject> EnteredObjects { get; } = [];

    internal SceneObject? ClickTarget { get; set; }

    internal SceneObject? LastClicked { get; set; }

    internal double LastClickTime { get; set; }
}
