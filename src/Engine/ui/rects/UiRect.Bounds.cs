namespace FleetEngine;

/// <summary>Bounds of an object including its children. Allows masks to skip whole branches outside their area.</summary>
public sealed partial class UiRect
{
    /// <summary>A rectangle larger than any canvas. Used for "not clipped".</summary>
    internal static readonly Rect Unbounded = new(-1e7f, -1e7f, 2e7f, 2e7f);

    private Rect contentBounds;
    private bool isContentBoundsValid;

    /// <summary>Bounds in local units. The size is 0 if nothing is visible.</summary>
    internal Rect GetContentBounds(UiMesh scratch)
    {
        if (isContentBoundsValid)
        {
            return contentBounds;
        }

        isContentBoundsValid = true;
        contentBounds = default;
        if (Graphic is { } graphic)
        {
            graphic.Update(scratch);
            // Include the rectangle, because invisible graphics can still receive pointer events.
            contentBounds = graphic.MeshArea.Union(rect);
        }

        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.GetChild(i);
            if (child.Owner.ActiveInHierarchy)
            {
                // The bounds of inner canvases aren't tracked.
                contentBounds = contentBounds.Union(child.Observer is UiRect { Canvas: null } childRect
                    ? childRect.GetContentBounds(scratch).Transformed(child.LocalToParent)
                    : Unbounded);
            }
        }

        return contentBounds;
    }

    internal void InvalidateContentBounds()
    {
        for (var ancestor = this; ancestor is { isContentBoundsValid: true }; ancestor = ancestor.Parent)
        {
            ancestor.isContentBoundsValid = false;
        }
    }
}
