using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Position and size of a UI object. Anchors are points of the parent's rectangle, as fractions of its size. The size is
/// the distance between the anchors plus <see cref="SizeDelta"/>. <see cref="AnchoredPosition"/> is the position of the
/// pivot relative to the anchors. Changes take effect immediately. Uses canvas units, with the y axis up.
/// </summary>
[Authored]
public sealed partial class UiRect : Component
{
    private static readonly Vector2 middle = new(0.5f, 0.5f);

    private Vector2 anchorMin = middle;
    private Vector2 anchorMax = middle;
    private Vector2 pivot = middle;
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

    /// <summary>Origin for position, rotation and scale, as a fraction of the size from the lower left corner.</summary>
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

    /// <summary>Difference between the size and the distance of the anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Change(ref sizeDelta, value);
    }

    /// <summary>Distance from the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>Distance from the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>Rectangle in local coordinates, with the pivot at (0, 0).</summary>
    public Rect Rect => rect;

    public Vector2 Size => rect.Size;

    public float Width => rect.Width;

    public float Height => rect.Height;

    /// <summary>Raised after the size or pivot has changed.</summary>
    internal event Action? Resized;

    /// <summary>Returns the rectangle of an object. Adds one if it is missing.</summary>
    public static UiRect Of(SceneObject sceneObject) =>
        sceneObject.Transform.Observer as UiRect ?? sceneObject.AddComponent<UiRect>();

    public static UiRect Of(Component component) => Of(component.Owner);

    /// <summary>Sets the size without changing the anchors.</summary>
    public void SetSize(Vector2 size) => SizeDelta = size - (anchorMax - anchorMin) * ParentRect.Size;

    public void SetWidth(float width) => SetSize(Size with { X = width });

    public void SetHeight(float height) => SetSize(Size with { Y = height });

    /// <summary>Fills the parent, with margins on each side.</summary>
    public UiRect Fill(float left = 0f, float bottom = 0f, float right = 0f, float top = 0f)
    {
        SetAnchors(Vector2.Zero, Vector2.One);
        SetOffsets(new Vector2(left, bottom), new Vector2(-right, -top));
        return this;
    }

    public void SetAnchors(Vector2 min, Vector2 max)
    {
        (anchorMin, anchorMax) = (min, max);
        UpdatePlacement();
    }

    /// <summary>Positions an object at an edge or corner of its parent. Sets anchors, pivot, position and size.</summary>
    /// <param name="anchor">Anchor in the parent, also used as the pivot.</param>
    /// <param name="position">Position of the pivot relative to the anchor.</param>
    public UiRect PlaceAt(Vector2 anchor, Vector2 position, Vector2 size)
    {
        (anchorMin, anchorMax, pivot, anchoredPosition, sizeDelta) = (anchor, anchor, anchor, position, size);
        UpdatePlacement();
        return this;
    }

    /// <summary>Changes the pivot without moving the object.</summary>
    public void MovePivot(Vector2 newPivot)
    {
        anchoredPosition += (newPivot - pivot) * Size;
        pivot = newPivot;
        UpdatePlacement();
    }

    /// <summary>Stretches the object along an edge of its parent, for example as a header or line.</summary>
    /// <param name="edge">Centre of the edge, as a fraction of the parent's size.</param>
    /// <param name="distance">Distance from the edge.</param>
    /// <param name="thickness">Size perpendicular to the edge.</param>
    /// <param name="margin">Margin at both ends.</param>
    public UiRect PlaceAlongEdge(Vector2 edge, float distance, float thickness, float margin = 0f)
    {
        var otherAxis = edge.X == 0.5f ? 1 : 0;
        (anchorMin, anchorMax, pivot) = (edge, edge, edge);
        (anchorMin[1 - otherAxis], anchorMax[1 - otherAxis], sizeDelta[1 - otherAxis]) = (0f, 1f, -2f * margin);
        (anchoredPosition, sizeDelta[otherAxis]) = (default, thickness);
        anchoredPosition[otherAxis] = edge[otherAxis] == 0f ? distance : -distance;
        UpdatePlacement();
        return this;
    }

    /// <summary>Sets position and size along one axis, measured from the left or top of the parent. For layouts.</summary>
    internal void SetAlongAxis(int axis, float start, float length)
    {
        (anchorMin[axis], anchorMax[axis]) = (axis, axis);
        anchoredPosition[axis] = axis == 0 ? start + length * pivot.X : -start - length * (1f - pivot.Y);
        sizeDelta[axis] = length;
        UpdatePlacement();
    }

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        sizeDelta = max - min;
        anchoredPosition = min + sizeDelta * pivot;
        UpdatePlacement();
    }

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field != value && !IsUsedAfterDestroy())
        {
            field = value;
            UpdatePlacement();
        }
    }
}
