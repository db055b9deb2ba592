namespace FleetEngine;

/// <summary>What an object and all below it cover, so that masks can pass over whole trees that lie outside.</summary>
public sealed partial class UiRect
{
    /// <summary>Larger than any canvas.</summary>
    internal static readonly Rect Everywhere = new(-1e7f, -1e7f, 2e7f, 2e7f);

    private Rect cover;
    private bool isCoverKnown;

    /// <summary>In the object's own units; of no size when there is nothing to see.</summary>
    internal Rect Cover(UiMesh scratch)
    {
        if (isCoverKnown)
        {
            return cover;
        }

        isCoverKnown = true;
        cover = default;
        if (Graphic is { } graphic)
        {
            graphic.Update(scratch);
            // What shows nothing may still take pointers.
            cover = graphic.MeshArea.Including(rect);
        }

        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.GetChild(i);
            if (child.Owner.ActiveInHierarchy)
            {
                // Nothing is known of trees with a canvas of their own.
                cover = cover.Including(child.Follower is UiRect { Canvas: null } inner
                    ? inner.Cover(scratch).Transformed(child.LocalToParent)
                    : Everywhere);
            }
        }

        return cover;
    }

    internal void ForgetCover()
    {
        for (var place = this; place is { isCoverKnown: true }; place = place.Parent)
        {
            place.isCoverKnown = false;
        }
    }
}
