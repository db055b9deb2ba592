namespace FleetEngine;

/// <summary>
/// The trees of nested layouts in which something changed. Each is arranged once a frame from its outermost layout on,
/// widths first, then heights.
/// </summary>
internal sealed class LayoutQueue
{
    /// <summary>Layouts that go on changing each other are left alone after so many rounds.</summary>
    private const int MostRounds = 8;

    private readonly List<UiRect> waiting = [];
    private readonly List<UiRect> current = [];
    private UiRect? arranged;

    /// <summary>Something about an object's wish for room, its children or its size changed.</summary>
    public void Mark(UiRect rect)
    {
        if (Outermost(rect) is { } root && root != arranged && !root.IsLayoutWaiting)
        {
            root.IsLayoutWaiting = true;
            waiting.Add(root);
        }
    }

    public void Resized(UiRect rect)
    {
        if (rect.HasLayoutControllers)
        {
            Mark(rect);
        }
    }

    public void Run()
    {
        for (var round = 0; waiting.Count > 0 && round < MostRounds; round++)
        {
            current.AddRange(waiting);
            waiting.Clear();
            foreach (var root in current)
            {
                root.IsLayoutWaiting = false;
                if (EngineObject.Exists(root))
                {
                    Arrange(root);
                }
            }

            current.Clear();
        }
    }

    /// <summary>Arranges an object and all layouts below it within this call.</summary>
    public void Arrange(UiRect root)
    {
        var before = arranged;
        arranged = root;
        Arrange(root, 0);
        Arrange(root, 1);
        arranged = before;
    }

    private static void Arrange(UiRect rect, int axis)
    {
        if (!rect.HasLayoutControllers || !rect.Owner.ActiveInHierarchy)
        {
            return;
        }

        // Its own size is settled before its children are placed in it.
        Arrange(rect, axis, children: false);
        Arrange(rect, axis, children: true);
        for (var i = 0; i < rect.Transform.ChildCount; i++)
        {
            if (rect.Transform.GetChild(i).Follower is UiRect child)
            {
                Arrange(child, axis);
            }
        }
    }

    private static void Arrange(UiRect rect, int axis, bool children)
    {
        foreach (var controller in rect.LayoutControllers)
        {
            if (controller.ArrangesChildren == children)
            {
                controller.Arrange(axis);
            }
        }
    }

    /// <summary>
    /// The highest object up to which layouts are nested without a gap; none when there is no layout at all.
    /// </summary>
    private static UiRect? Outermost(UiRect rect)
    {
        var found = rect.HasLayoutControllers ? rect : null;
        for (var parent = rect.Parent; parent is not null; parent = parent.Parent)
        {
            if (!parent.HasLayoutControllers || !parent.LayoutControllers.Exists(static each => each.ArrangesChildren))
            {
                break;
            }

            found = parent;
        }

        return found;
    }
}
