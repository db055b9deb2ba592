namespace FleetEngine;

/// <summary>Bounds of an object including its children. Allows masks to skip whole branches outside their area.</summary>
public sealed partial class UiRect
{
    /// <summary>A rectangle larger than any canvas. Used for "not clipped".</summary>
    internal static readonly Rect Unbounded = new(-1e7f, -1e7f, 2e7f, 2e7f);

    private Rect cover;
    private bool isCoverValid;

    /// <summary>Bounds in local units. The size is 0 if nothing is visible.</summary>
    internal Rect Cover(UiMesh scratch)
    {
        if (isCoverValid)
        {
            return cover;
        }

        isCoverValid = true;
        cover = default;
        if (Graphic is { } graphic)
        {
            graphic.Update(scratch);
            // Include the rectangle, because invisible graphics can still receive pointer events.
            cover = graphic.MeshArea.Including(rect);
        }

        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.GetChild(i);
            if (child.Owner.ActiveInHierarchy)
            {
                // The bounds of inner canvases aren't tracked.
                cover = cover.Including(child.Follower is UiRect { Canvas: null } inner
                    ? inner.Cover(scratch).Transformed(child.LocalToParent)
                    : Unbounded);
            }
        }

        return cover;
    }

    internal void InvalidateCover()
    {
        for (var ancestor = this; ancestor is { isCoverValid: true }; ancestor = ancestor.Parent)
        {
            ancestor.isCoverValid = false;
        }
    }
}
