using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Base class of layouts that arrange their children. Ignores inactive children and those excluded by their
/// <see cref="LayoutElement"/>.
/// </summary>
[Authored]
public abstract class LayoutGroup : Component, ILayoutElement, ILayoutController
{
    private Vector4 padding;
    private TextAnchor childAnchor;

    /// <summary>Inner margins: left, bottom, right, top.</summary>
    public Vector4 Padding
    {
        get => padding;
        set => Change(ref padding, value);
    }

    /// <summary>Alignment of the children if there is more space than they need.</summary>
    public TextAnchor ChildAnchor
    {
        get => childAnchor;
        set => Change(ref childAnchor, value);
    }

    public bool ArrangesChildren => true;

    public UiRect UiRect => UiRect.Of(this);

    protected List<UiRect> Children { get; } = [];

    public abstract LayoutSize Measure(int axis);

    public abstract void Arrange(int axis);

    protected override void OnEnabled()
    {
        UiRect.LayoutElements.Add(this);
        UiRect.LayoutControllers.Add(this);
        Layout.MarkForRebuild(UiRect);
    }

    protected override void OnDisabled()
    {
        // Mark it first: without this component, the object may no longer have a layout to mark.
        Layout.MarkForRebuild(UiRect);
        UiRect.LayoutElements.Remove(this);
        UiRect.LayoutControllers.Remove(this);
    }

    private protected override void OnAttached() => UiRect.Of(this);

    /// <summary>
    /// Lists the children to arrange. Destroyed ones stay in the tree until the end of the frame, but take no space.
    /// </summary>
    protected void FindChildren()
    {
        Children.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.GetChild(i);
            if (child.Owner.ActiveInHierarchy && child.Observer is UiRect rect && Exists(rect)
                && !rect.LayoutElements.Exists(static element => element is LayoutElement { IsIgnored: true }))
            {
                Children.Add(rect);
            }
        }
    }

    /// <summary>Margins along an axis: left and right, or top and bottom.</summary>
    protected (float Before, float Behind) GetPadding(int axis) =>
        axis == 0 ? (padding.X, padding.Z) : (padding.W, padding.Y);

    /// <summary>Start position of the content along an axis, depending on the alignment.</summary>
    protected float GetStart(int axis, float length)
    {
        var (paddingStart, paddingEnd) = GetPadding(axis);
        var remaining = UiRect.Size[axis] - paddingStart - paddingEnd - length;
        return paddingStart + remaining * GetAnchorFraction(axis);
    }

    protected float GetAnchorFraction(int axis) => (axis == 0 ? (int)childAnchor % 3 : (int)childAnchor / 3) * 0.5f;

    protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            if (IsActiveAndEnabled)
            {
                Layout.MarkForRebuild(UiRect);
            }
        }
    }
}
