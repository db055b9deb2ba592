using System.Numerics;

namespace FleetEngine;

/// <summary>
/// The rectangle of a UI object. Anchors are points of the parent's rectangle, as shares of its size; the object's size
/// is the distance between them plus <see cref="SizeDelta"/>, and its pivot stands <see cref="AnchoredPosition"/> away
/// from them. All values are up to date as soon as one is written. Units are those of the canvas, y upwards.
/// </summary>
[Authored]
public sealed partial class UiRect : Component
{
    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    private Vector2 anchorMin = Middle;
    private Vector2 anchorMax = Middle;
    private Vector2 pivot = Middle;
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100f, 100f);

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Change(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Change(ref anchorMax, value);
    }

    /// <summary>The object's own origin, as a share of its size from the lower left corner.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Change(ref pivot, value);
    }

    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set => Change(ref anchoredPosition, value);
    }

    public Vector3 AnchoredPosition3D
    {
        get => new(anchoredPosition, Transform.LocalPosition.Z);
        set
        {
            Transform.LocalPosition = Transform.LocalPosition with { Z = value.Z };
            AnchoredPosition = new Vector2(value.X, value.Y);
        }
    }

    /// <summary>How much larger the rectangle is than the distance between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Change(ref sizeDelta, value);
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The rectangle as the object itself sees it, with the pivot at (0, 0).</summary>
    public Rect Rect => rect;

    public Vector2 Size => rect.Size;

    public float Width => rect.Width;

    public float Height => rect.Height;

    /// <summary>Told after the rectangle changed its size or its pivot.</summary>
    internal event Action? Resized;

    /// <summary>The rectangle of an object, which gets one if it has none.</summary>
    public static UiRect Of(SceneObject thing) => thing.Transform.Follower as UiRect ?? thing.AddComponent<UiRect>();

    public static UiRect Of(Component component) => Of(component.Owner);

    /// <summary>Changes the size and leaves the anchors where they are.</summary>
    public void SetSize(Vector2 size) => SizeDelta = size - (anchorMax - anchorMin) * ParentRect.Size;

    public void SetWidth(float width) => SetSize(Size with { X = width });

    public void SetHeight(float height) => SetSize(Size with { Y = height });

    /// <summary>Fills the parent, less some room at each side.</summary>
    public UiRect Fill(float left = 0f, float bottom = 0f, float right = 0f, float top = 0f)
    {
        SetAnchors(Vector2.Zero, Vector2.One);
        SetOffsets(new Vector2(left, bottom), new Vector2(-right, -top));
        return this;
    }

    public void SetAnchors(Vector2 min, Vector2 max)
    {
        (anchorMin, anchorMax) = (min, max);
        Place();
    }

    /// <summary>
    /// Puts anchors, pivot, position and size at once: the usual way to place something at an edge or corner.
    /// </summary>
    /// <param name="anchor">The point of the parent, and of the object itself, that are put together.</param>
    /// <param name="position">How far apart they are.</param>
    /// <param name="size">The width and height.</param>
    public UiRect PlaceAt(Vector2 anchor, Vector2 position, Vector2 size)
    {
        (anchorMin, anchorMax, pivot, anchoredPosition, sizeDelta) = (anchor, anchor, anchor, position, size);
        Place();
        return this;
    }

    /// <summary>Gives the object another pivot, about which it turns and grows, and leaves it where it is.</summary>
    public void MovePivot(Vector2 to)
    {
        anchoredPosition += (to - pivot) * Size;
        pivot = to;
        Place();
    }

    /// <summary>Stretches the object along one edge of its parent: for headers, bars and lines.</summary>
    /// <param name="edge">The middle of that edge, as a point of the parent.</param>
    /// <param name="distance">How far inside it begins.</param>
    /// <param name="thickness">Its size across.</param>
    /// <param name="room">What it leaves free at both ends.</param>
    public UiRect PlaceAlongEdge(Vector2 edge, float distance, float thickness, float room = 0f)
    {
        var across = edge.X == 0.5f ? 1 : 0;
        (anchorMin, anchorMax, pivot) = (edge, edge, edge);
        (anchorMin[1 - across], anchorMax[1 - across], sizeDelta[1 - across]) = (0f, 1f, -2f * room);
        (anchoredPosition, sizeDelta[across]) = (default, thickness);
        anchoredPosition[across] = edge[across] == 0f ? distance : -distance;
        Place();
        return this;
    }

    /// <summary>Puts the object along one axis of its parent, from the left or from the top, as layouts do.</summary>
    internal void PlaceAlong(int axis, float start, float length)
    {
        (anchorMin[axis], anchorMax[axis]) = (axis, axis);
        anchoredPosition[axis] = axis == 0 ? start + length * pivot.X : -start - length * (1f - pivot.Y);
        sizeDelta[axis] = length;
        Place();
    }

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        sizeDelta = max - min;
        anchoredPosition = min + sizeDelta * pivot;
        Place();
    }

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field != value && !IsUsedTooLate())
        {
            field = value;
            Place();
        }
    }
}
