using System.Numerics;

namespace FleetEngine;

/// <summary>The way in which the value of a slider or scroll bar grows.</summary>
public enum BarDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
}

internal static class BarDirections
{
    /// <summary>0 for bars that lie, 1 for those that stand.</summary>
    public static int Axis(this BarDirection direction) => (int)direction / 2;

    public static bool IsReversed(this BarDirection direction) =>
        direction is BarDirection.RightToLeft or BarDirection.TopToBottom;

    /// <summary>Puts a rectangle between two shares of its parent along one axis, and leaves the other axis.</summary>
    public static void Span(UiRect? rect, int axis, float from, float to)
    {
        if (!EngineObject.Exists(rect))
        {
            return;
        }

        var (min, max) = (rect.AnchorMin, rect.AnchorMax);
        (min[axis], max[axis]) = (from, to);
        rect.SetAnchors(min, max);
    }

    /// <summary>Where a pointer is along an area, as a share of its length.</summary>
    public static float ShareAt(UiRect area, int axis, Vector2 screen, Camera? camera, float grip, float taken) =>
        area.TryGetLocalPoint(screen, camera, out var point)
            ? (point[axis] - grip - area.Rect.Min[axis]) / MathF.Max(area.Size[axis] * (1f - taken), 1f)
            : 0f;
}
