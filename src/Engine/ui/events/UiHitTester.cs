/*
 * Turns a screen position into the scene objects under it, ordered front to back. The public
 * CollectHits picks the shown canvases with their own sorting, sorts them, and hands each to the
 * private overload, which descends into inner canvases. FindTopObject takes the first hit, and
 * CanScrollAt starts its handler search from that object. The two lists are reused between calls,
 * so calls must not overlap.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Finds UI objects at a screen position, based on the layout of the last frame.</summary>
internal sealed class UiHitTester(UiSystem system) : IUiHitTester
{
    private static readonly Comparison<Canvas> frontFirst = CompareFrontFirst;

    private readonly List<Canvas> sortedCanvases = [];
    private readonly List<SceneObject> hits = [];

    /// <summary>
    /// Appends to the caller's list without clearing it, so FindTopObject empties its own list
    /// first.
    /// </summary>
    public void CollectHits(Vector2 screenPosition, List<SceneObject> hits)
    {
        sortedCanvases.Clear();
        foreach (var canvas in system.Canvases)
        {
            // Canvases drawn to a texture aren't on the screen.
            if (canvas.HasOwnSorting && canvas.IsShown && canvas.Camera?.Target is null)
            {
                sortedCanvases.Add(canvas);
            }
        }

        sortedCanvases.Sort(frontFirst);
        foreach (var canvas in sortedCanvases)
        {
            CollectHits(canvas, screenPosition, hits);
        }
    }

    public bool CanScrollAt(Vector2 screenPosition) =>
        UiEvents.FindHandler<IWheelHandler>(FindTopObject(screenPosition)) is not null;

    public SceneObject? FindTopObject(Vector2 screenPosition)
    {
        hits.Clear();
        CollectHits(screenPosition, hits);
        return hits.Count > 0 ? hits[0] : null;
    }

    private static void CollectHits(Canvas canvas, Vector2 screen, List<SceneObject> hits)
    {
        var elements = canvas.Elements;
        // The canvas point serves only the clip test below; each graphic converts the screen
        // position again into its own space.
        if (!canvas.IsActiveAndEnabled || elements.Length == 0
            || !canvas.UiRect.TryGetLocalPoint(screen, canvas.Camera, out var canvasPoint))
        {
            return;
        }

        // Runs backwards so that later elements precede earlier ones in the hits, which makes the
        // first entry the topmost.
        for (var i = elements.Length - 1; i >= 0; i--)
        {
            ref readonly var element = ref elements[i];
            // An inner canvas is searched even if this one takes no pointers, and its hits land at
            // its place in the order.
            if (element.Inner is { } innerCanvas)
            {
                CollectHits(innerCanvas, screen, hits);
            }
            else if (canvas.TakesPointers && element.TakesPointers
                && element.Graphic is { IsActiveAndEnabled: true, IsRaycastTarget: true } graphic
                && element.Clip.Contains(canvasPoint)
                && graphic.UiRect.TryGetLocalPoint(screen, canvas.Camera, out var localPoint)
                && graphic.ContainsPoint(localPoint)
                && PassesFilters(graphic.Owner, screen, canvas.Camera))
            {
                hits.Add(graphic.Owner);
            }
        }
    }

    private static bool PassesFilters(SceneObject sceneObject, Vector2 screen, Camera? camera)
    {
        for (var i = 0; i < sceneObject.Components.Count; i++)
        {
            // Disabled filters are ignored, and one rejection by an enabled filter is enough.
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
        // Operands are swapped for descending order: without a camera, a compares 5 to
        // float.MaxValue against b's depth 5, giving a negative result, so a comes first.
        var byCamera = (b.Camera?.Depth ?? float.MaxValue).CompareTo(a.Camera?.Depth ?? float.MaxValue);
        var byOrder = byCamera != 0 ? byCamera : b.SortingOrder.CompareTo(a.SortingOrder);
        // List.Sort is unstable, so the id settles remaining ties.
        return byOrder != 0 ? byOrder : b.InstanceId.CompareTo(a.InstanceId);
    }
}
