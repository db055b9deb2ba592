namespace FleetEngine;

/// <summary>
/// Queue of layouts that need an update. Each tree of nested layouts is updated once per frame from its root, first all
/// widths, then all heights.
/// </summary>
internal sealed class LayoutQueue
{
    /// <summary>Maximum number of rounds in one update, in case layouts keep changing each other.</summary>
    private const int MaxPasses = 8;

    private readonly List<UiRect> queuedRoots = [];
    private readonly List<UiRect> updatingRoots = [];
    private UiRect? arrangingRoot;

    /// <summary>Marks a layout after a change of size requirements, children or size.</summary>
    public void Enqueue(UiRect rect)
    {
        if (FindOutermostLayout(rect) is { } root && root != arrangingRoot && !root.IsLayoutQueued)
        {
            root.IsLayoutQueued = true;
            queuedRoots.Add(root);
        }
    }

    public void OnResized(UiRect rect)
    {
        if (rect.HasLayoutControllers)
        {
            Enqueue(rect);
        }
    }

    public void UpdateQueuedLayouts()
    {
        for (var pass = 0; queuedRoots.Count > 0 && pass < MaxPasses; pass++)
        {
            updatingRoots.AddRange(queuedRoots);
            queuedRoots.Clear();
            foreach (var root in updatingRoots)
            {
                root.IsLayoutQueued = false;
                if (EngineObject.Exists(root))
                {
                    UpdateLayout(root);
                }
            }

            updatingRoots.Clear();
        }
    }

    /// <summary>Updates the layout of an object and all its children immediately.</summary>
    public void UpdateLayout(UiRect root)
    {
        var previousRoot = arrangingRoot;
        arrangingRoot = root;
        ArrangeAxis(root, 0);
        ArrangeAxis(root, 1);
        arrangingRoot = previousRoot;
    }

    private static void ArrangeAxis(UiRect rect, int axis)
    {
        if (!rect.HasLayoutControllers || !rect.Owner.ActiveInHierarchy)
        {
            return;
        }

        // Set the object's own size before arranging its children.
        RunControllers(rect, axis, arrangesChildren: false);
        RunControllers(rect, axis, arrangesChildren: true);
        for (var i = 0; i < rect.Transform.ChildCount; i++)
        {
            if (rect.Transform.GetChild(i).Observer is UiRect child)
            {
                ArrangeAxis(child, axis);
            }
        }
    }

    private static void RunControllers(UiRect rect, int axis, bool arrangesChildren)
    {
        foreach (var controller in rect.LayoutControllers)
        {
            if (controller.ArrangesChildren == arrangesChildren)
            {
                controller.Arrange(axis);
            }
        }
    }

    /// <summary>Finds the outermost of the directly nested layouts around an object. Null if there is none.</summary>
    private static UiRect? FindOutermostLayout(UiRect rect)
    {
        var outermost = rect.HasLayoutControllers ? rect : null;
        for (var parent = rect.Parent; parent is not null; parent = parent.Parent)
        {
            if (!parent.HasLayoutControllers
                || !parent.LayoutControllers.Exists(static controller => controller.ArrangesChildren))
            {
                break;
            }

            outermost = parent;
        }

        return outermost;
    }
}
