using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Mask that lets touches through in up to three areas, for tutorials that highlight a control.</summary>
[Scripted]
public sealed class MaskClick : Component, IRaycastFilter
{
    /// <summary>First area that lets touches through. If null, the mask blocks all touches.</summary>
    [Authored] public UiRect? startTarget;

    [Authored] public UiRect? endTraget;

    [Authored] public UiRect? otherTarget;

    public void SetRectTarget(UiRect? rect1, UiRect? rect2, UiRect? rect3) =>
        (startTarget, endTraget, otherTarget) = (rect1, rect2, rect3);

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) =>
        !Exists(startTarget)
        || !IsInside(startTarget, screenPoint, camera)
        && !IsInside(endTraget, screenPoint, camera)
        && !IsInside(otherTarget, screenPoint, camera);

    private static bool IsInside(UiRect? target, Vector2 screenPoint, Camera? camera) =>
        Exists(target) && target.TryGetLocalPoint(screenPoint, camera, out var point) && target.Rect.Contains(point);
}
