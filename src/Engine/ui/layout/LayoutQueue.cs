namespace FleetEngine;

/// <summary>
/// Queue of layouts that need an update. Each tree of nested layouts is updated once per frame from its root, first all
/// widths, then all heights.
/// </summary>
internal sealed class LayoutQueue
{
    /// <summary>Maximum number of rounds in one update, in case layouts keep changing each other.</summary>
    private const int MaxPasses = 8;

    private readonly List<UiRect> waiting = [];
    private readonly List<UiRect> current = [];
    private UiRect? arranged;

    /// <summary>Marks a layout after a change of size requirements, children or size.</summary>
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
        for (var round = 0; waiting.Count > 0 && round < MaxPasses; round++)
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

    /// <summary>Updates the layout of an object and all its children immediately.</summary>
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

        // Set the object's own size before arranging its children.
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

    /// <summary>Finds the outermost of the directly nested layouts around an object. Null if there is none.</summary>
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
