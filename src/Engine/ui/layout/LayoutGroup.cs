using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Places its children. Inactive ones, and those whose <see cref="LayoutElement"/> says so, are left out.
/// </summary>
[Authored]
public abstract class LayoutGroup : Component, ILayoutElement, ILayoutController
{
    private Vector4 padding;
    private TextAnchor childAnchor;

    /// <summary>Free room inside the edges: left, bottom, right, top.</summary>
    public Vector4 Padding
    {
        get => padding;
        set => Change(ref padding, value);
    }

    /// <summary>Where the children stand when there is more room than they take.</summary>
    public TextAnchor ChildAnchor
    {
        get => childAnchor;
        set => Change(ref childAnchor, value);
    }

    public bool ArrangesChildren => true;

    public UiRect UiRect => UiRect.Of(this);

    protected List<UiRect> Children { get; } = [];

    public abstract LayoutNeeds Measure(int axis);

    public abstract void Arrange(int axis);

    protected override void OnEnabled()
    {
        UiRect.LayoutElements.Add(this);
        UiRect.LayoutControllers.Add(this);
        Layout.MarkForRebuild(UiRect);
    }

    protected override void OnDisabled()
    {
        // Marked first: without this component there may be no layout left to mark.
        Layout.MarkForRebuild(UiRect);
        UiRect.LayoutElements.Remove(this);
        UiRect.LayoutControllers.Remove(this);
    }

    private protected override void Attached() => UiRect.Of(this);

    protected void FindChildren()
    {
        Children.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.GetChild(i);
            if (child.Owner.ActiveInHierarchy && child.Follower is UiRect rect
                && !rect.LayoutElements.Exists(static element => element is LayoutElement { IsIgnored: true }))
            {
                Children.Add(rect);
            }
        }
    }

    /// <summary>The padding before and behind the children on one axis: from the left or the top.</summary>
    protected (float Before, float Behind) PaddingAlong(int axis) =>
        axis == 0 ? (padding.X, padding.Z) : (padding.W, padding.Y);

    /// <summary>Where a length begins in the room that there is, by the children's anchor.</summary>
    protected float StartOf(int axis, float length)
    {
        var (before, behind) = PaddingAlong(axis);
        var left = UiRect.Size[axis] - before - behind - length;
        return before + left * AnchorShare(axis);
    }

    protected float AnchorShare(int axis) => (axis == 0 ? (int)childAnchor % 3 : (int)childAnchor / 3) * 0.5f;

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
