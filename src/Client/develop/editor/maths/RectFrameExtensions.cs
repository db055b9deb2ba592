/*
 * Converts between a rectangle's pivot position and its centre: the getters add GetCenterOffset
 * and the setters subtract it, in world or local coordinates.
 */
using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>Centre of a UI rectangle, independent of its pivot.</summary>
public static class RectFrameExtensions
{
    /// <summary>Vector from the pivot to the centre.</summary>
    public static Vector2 GetCenterOffset(this UiRect rect) => rect.Size * (new Vector2(0.5f) - rect.Pivot);

    /// <summary>
    /// With size (100, 40), pivot (0, 0) and position (10, 10), the offset is (50, 20) and the
    /// centre (60, 30).
    /// </summary>
    public static Vector2 GetCenterPosition(this UiRect rect) =>
        rect.Transform.Position.AsVector2() + rect.GetCenterOffset();

    public static Vector2 GetCenterLocalPosition(this UiRect rect) =>
        rect.Transform.LocalPosition.AsVector2() + rect.GetCenterOffset();

    /// <summary>
    /// Overwrites the world Z with 0, so any previous depth is lost.
    /// </summary>
    public static void SetCenterPosition(this UiRect rect, Vector2 centre) =>
        rect.Transform.Position = new Vector3(centre - rect.GetCenterOffset(), 0f);

    /// <summary>
    /// Resets the local Z to 0 too.
    /// </summary>
    public static void SetCenterLocalPosition(this UiRect rect, Vector2 centre) =>
        rect.Transform.LocalPosition = new Vector3(centre - rect.GetCenterOffset(), 0f);
}
