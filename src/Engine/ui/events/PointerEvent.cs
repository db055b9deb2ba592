using System.Numerics;

namespace FleetEngine;

/// <summary>
/// What a pointer does, as handlers are told. A pointer keeps its record from one event to the next, so copy what is
/// needed later.
/// </summary>
public sealed class PointerEvent
{
    internal PointerEvent(int pointerId) => PointerId = pointerId;

    /// <summary>The finger's index; the mouse is 0.</summary>
    public int PointerId { get; }

    /// <summary>In pixels from the lower left corner of the screen.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Where the pointer came down.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>The movement since the frame before.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Notches of the wheel, positive away from the person.</summary>
    public float Wheel { get; internal set; }

    /// <summary>The topmost object under the pointer.</summary>
    public SceneObject? Hit { get; internal set; }

    /// <summary>The object that was told of the press; it will be told of the release.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The object that is told of the drag.</summary>
    public SceneObject? Dragged { get; internal set; }

    /// <summary>The camera that draws what is under the pointer; none on the screen itself.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>The camera that drew what the pointer came down on.</summary>
    public Camera? PressCamera { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>A handler of the coming drag may clear this to be told of the first pixel.</summary>
    public bool UsesDragThreshold { get; set; } = true;

    /// <summary>Whether a release on the pressed object will count as a click.</summary>
    public bool CanClick { get; set; }

    /// <summary>Clicks that followed each other at once on one object, the present one included.</summary>
    public int ClickCount { get; internal set; }

    /// <summary>Those told that the pointer entered, innermost first.</summary>
    internal List<SceneObject> Entered { get; } = [];

    internal SceneObject? ClickTarget { get; set; }

    internal SceneObject? LastClicked { get; set; }

    internal double LastClickTime { get; set; }
}
