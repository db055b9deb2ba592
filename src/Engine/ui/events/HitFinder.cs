/*
 * Lists the objects under a screen position from front to back. The public Collect picks and sorts
 * the canvases that are ordered on their own, and the private one walks the elements of each
 * backwards, descending into inner canvases. Top and TakesWheel are built on the same walk, so
 * they agree with the full list about what is in front.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Finds UI objects at a screen position, based on the layout of the last frame.</summary>
internal sealed class HitFinder(UiSystem system) : IUiTargets
{
    private static readonly Comparison<Canvas> frontFirst = CompareFrontFirst;

    private readonly List<Canvas> order = [];
    /// <summary>
    /// Scratch list for Top, cleared on each call to avoid allocating a new one.
    /// </summary>
    private readonly List<SceneObject> found = [];

    /// <summary>
    /// Appends to the hits without clearing them, so callers that reuse a list must empty it first.
    /// </summary>
    public void Collect(Vector2 screenPosition, List<SceneObject> hits)
    {
        order.Clear();
        foreach (var canvas in system.Canvases)
        {
            // Canvases drawn to a texture aren't on the screen.
            if (canvas.IsOrderedAlone && canvas.IsShown && canvas.Camera?.Target is null)
            {
                order.Add(canvas);
            }
        }

        order.Sort(frontFirst);
        foreach (var canvas in order)
        {
            Collect(canvas, screenPosition, hits);
        }
    }

    public bool TakesWheel(Vector2 screenPosition) =>
        UiEvents.FindHandler<IWheelHandler>(Top(screenPosition)) is not null;

    public SceneObject? Top(Vector2 screenPosition)
    {
        found.Clear();
        Collect(screenPosition, found);
        return found.Count > 0 ? found[0] : null;
    }

    private static void Collect(Canvas canvas, Vector2 screen, List<SceneObject> hits)
    {
        var elements = canvas.Elements;
        // Inner canvases reach this method without the checks of the public Collect, so the
        // enabled state is tested here.
        if (!canvas.IsActiveAndEnabled || elements.Length == 0
            || !canvas.UiRect.TryGetLocalPoint(screen, canvas.Camera, out var point))
        {
            return;
        }

        // Later elements are in front, so walking backwards yields the topmost first.
        for (var i = elements.Length - 1; i >= 0; i--)
        {
            ref readonly var element = ref elements[i];
            if (element.Inner is { } inner)
            {
                // Descending at this point keeps the hits of an inner canvas at its element's
                // place in the order.
                Collect(inner, screen, hits);
            }
            else if (canvas.TakesPointers && element.TakesPointers
                && element.Graphic is { IsActiveAndEnabled: true, IsRaycastTarget: true } graphic
                && element.Clip.Contains(point)
                && graphic.UiRect.TryGetLocalPoint(screen, canvas.Camera, out var local)
                && graphic.Takes(local)
                && PassesFilters(graphic.Owner, screen, canvas.Camera))
            {
                hits.Add(graphic.Owner);
            }
        }
    }

    private static bool PassesFilters(SceneObject sceneObject, Vector2 screen, Camera? camera)
    {
        // A single active filter that refuses the position is enough to reject the object. Without
        // filters it passes.
        for (var i = 0; i < sceneObject.Components.Count; i++)
        {
            if (sceneObject.Components[i] is IRaycastFilter filter && sceneObject.Components[i].IsActiveAndEnabled
                && !filter.IsRaycastLocationValid(screen, camera))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Canvases without a camera are in front of all others. Cameras with a higher depth are in front.</summary>
    private static int CompareFrontFirst(Canvas a, Canvas b)
    {
        // Comparing b with a sorts in descending order: with depths 1 for a and 0 for b the result
        // is negative, so a comes first.
        var byCamera = (b.Camera?.Depth ?? float.MaxValue).CompareTo(a.Camera?.Depth ?? float.MaxValue);
        var byOrder = byCamera != 0 ? byCamera : b.SortingOrder.CompareTo(a.SortingOrder);
        // List.Sort isn't stable, so the id decides ties and keeps the order the same between
        // calls.
        return byOrder != 0 ? byOrder : b.InstanceId.CompareTo(a.InstanceId);
    }
}
