/*
 * Turns anchors, pivot, anchored position and size delta into a local position and a rectangle,
 * and passes changes down the tree. UpdatePlacement sets the position and calls Resize, which, if
 * the rectangle differs, calls UpdatePlacement on the children. In the other direction, transform
 * moves from elsewhere are converted back into anchoredPosition. The canvas system is told about
 * moves, resizes and tree changes.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Synchronises the rectangle with its transform and parent.</summary>
public sealed partial class UiRect : ITransformObserver
{
    private Rect rect = new(-50f, -50f, 100f, 100f);
    private bool isUpdatingPosition;

    internal UiRect? Parent => Transform.Parent?.Observer as UiRect;

    /// <summary>Rectangle of the UI parent. The size is 0 if there is none.</summary>
    private Rect ParentRect => Parent?.rect ?? default;

    /// <summary>Point of the parent that <see cref="AnchoredPosition"/> is relative to.</summary>
    private Vector2 Reference
    {
        get
        {
            var parent = ParentRect;
            // For a parent spanning -100 to 100, anchors 0 to 1 and pivot 0.25, this gives -100 +
            // 200 * 0.25 = -50.
            return parent.Min + parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        }
    }

    private protected override void OnAttached()
    {
        Transform.Observer = this;
        if (Transform.LocalPosition != default)
        {
            UpdateAnchoredPosition();
        }

        UpdatePlacement();
        // Resize skips the children if the rectangle still equals its initial value, yet they may
        // have been placed against an empty parent before this object observed the transform.
        UpdateChildren();
        UiSystem.Current.OnTreeChanged(this);
    }

    protected override void OnEnabled() => MarkParentLayout();

    protected override void OnDisabled() => MarkParentLayout();

    /// <summary>Sets the size of a canvas that follows the screen.</summary>
    internal void SetRootSize(Vector2 size) => Resize(size);

    void ITransformObserver.OnMoved()
    {
        // Positions assigned by UpdatePlacement already come from anchoredPosition, so they aren't
        // converted back.
        if (!isUpdatingPosition)
        {
            UpdateAnchoredPosition();
        }

        UiSystem.Current.OnMoved(this);
    }

    void ITransformObserver.OnLayerChanged() => UiSystem.Current.OnMoved(this);

    void ITransformObserver.OnChildrenChanged()
    {
        UiSystem.Current.OnTreeChanged(this);
        UiSystem.Current.Layout.Enqueue(this);
    }

    void ITransformObserver.OnParentChanged(bool keepsWorldPosition)
    {
        // Otherwise anchoredPosition is kept and the object moves to the matching place in the new
        // parent.
        if (keepsWorldPosition)
        {
            UpdateAnchoredPosition();
        }

        UpdatePlacement();
        UiSystem.Current.OnTreeChanged(this);
    }

    /// <summary>Updates position and size, and the children that depend on them.</summary>
    private void UpdatePlacement()
    {
        // The size of such a canvas comes from SetRootSize, so anchors don't apply.
        if (Canvas is { FollowsScreen: true })
        {
            return;
        }

        isUpdatingPosition = true;
        Transform.LocalPosition = new Vector3(Reference + anchoredPosition, Transform.LocalPosition.Z);
        isUpdatingPosition = false;
        // Anchors 0 to 1 in a parent 200 wide with a delta of -20 give 180; a delta of -250 is
        // clamped to 0.
        Resize(Vector2.Max(Vector2.Zero, (anchorMax - anchorMin) * ParentRect.Size + sizeDelta));
    }

    /// <summary>Updates the parent's layout when the object is shown or hidden.</summary>
    private void MarkParentLayout()
    {
        if (Parent is { HasLayoutControllers: true } parent && parent.Owner.ActiveInHierarchy)
        {
            UiSystem.Current.Layout.Enqueue(parent);
        }
    }

    private void UpdateAnchoredPosition()
    {
        var position = Transform.LocalPosition;
        anchoredPosition = new Vector2(position.X, position.Y) - Reference;
    }

    private void Resize(Vector2 size)
    {
        var newRect = new Rect(-pivot * size, size);
        if (newRect != rect)
        {
            // Must be assigned before the children update, because they read it through
            // ParentRect. A new pivot also gets here, since it shifts the rectangle's corner even
            // at equal size.
            rect = newRect;
            UpdateChildren();
            UiSystem.Current.OnResized(this);
            Callbacks.Raise(Resized);
        }
    }

    private void UpdateChildren()
    {
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            (Transform.GetChild(i).Observer as UiRect)?.UpdatePlacement();
        }
    }
}
