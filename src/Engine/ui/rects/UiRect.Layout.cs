using System.Numerics;

namespace FleetEngine;

/// <summary>Synchronises the rectangle with its transform and parent.</summary>
public sealed partial class UiRect : ITransformFollower
{
    private Rect rect = new(-50f, -50f, 100f, 100f);
    private bool isPlacing;

    internal UiRect? Parent => Transform.Parent?.Follower as UiRect;

    /// <summary>Rectangle of the UI parent. The size is 0 if there is none.</summary>
    private Rect ParentRect => Parent?.rect ?? default;

    /// <summary>Point of the parent that <see cref="AnchoredPosition"/> is relative to.</summary>
    private Vector2 Reference
    {
        get
        {
            var parent = ParentRect;
            return parent.Min + parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        }
    }

    private protected override void Attached()
    {
        Transform.Follower = this;
        if (Transform.LocalPosition != default)
        {
            ReadPosition();
        }

        Place();
        PlaceChildren();
        UiSystem.Current.TreeChanged(this);
    }

    protected override void OnEnabled() => MarkLayoutAround();

    protected override void OnDisabled() => MarkLayoutAround();

    /// <summary>Sets the size of a canvas that follows the screen.</summary>
    internal void SetRootSize(Vector2 size) => Resize(size);

    void ITransformFollower.Moved()
    {
        if (!isPlacing)
        {
            ReadPosition();
        }

        UiSystem.Current.Moved(this);
    }

    void ITransformFollower.LayerChanged() => UiSystem.Current.Moved(this);

    void ITransformFollower.ChildrenChanged()
    {
        UiSystem.Current.TreeChanged(this);
        UiSystem.Current.Layout.Mark(this);
    }

    void ITransformFollower.ParentChanged(bool keepsWorldPosition)
    {
        if (keepsWorldPosition)
        {
            ReadPosition();
        }

        Place();
        UiSystem.Current.TreeChanged(this);
    }

    /// <summary>Updates position and size, and the children that depend on them.</summary>
    private void Place()
    {
        if (Canvas is { FollowsScreen: true })
        {
            return;
        }

        isPlacing = true;
        Transform.LocalPosition = new Vector3(Reference + anchoredPosition, Transform.LocalPosition.Z);
        isPlacing = false;
        Resize(Vector2.Max(Vector2.Zero, (anchorMax - anchorMin) * ParentRect.Size + sizeDelta));
    }

    /// <summary>Updates the parent's layout when the object is shown or hidden.</summary>
    private void MarkLayoutAround()
    {
        if (Parent is { HasLayoutControllers: true } parent && parent.Owner.ActiveInHierarchy)
        {
            UiSystem.Current.Layout.Mark(parent);
        }
    }

    private void ReadPosition()
    {
        var position = Transform.LocalPosition;
        anchoredPosition = new Vector2(position.X, position.Y) - Reference;
    }

    private void Resize(Vector2 size)
    {
        var resized = new Rect(-pivot * size, size);
        if (resized != rect)
        {
            rect = resized;
            PlaceChildren();
            UiSystem.Current.Resized(this);
            Callbacks.Raise(Resized);
        }
    }

    private void PlaceChildren()
    {
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            (Transform.GetChild(i).Follower as UiRect)?.Place();
        }
    }
}
