using System.Numerics;

namespace FleetEngine;

/// <summary>Combined effect of the canvas groups and masks above an object.</summary>
/// <param name="Clip">Visible area after clipping by <see cref="RectMask"/>, in canvas units.</param>
/// <param name="MaskLevel">Number of nested <see cref="ShapeMask"/> objects.</param>
internal readonly record struct InheritedState(float Alpha, bool TakesPointers, Rect Clip, byte MaskLevel)
{
    /// <summary>Tolerance for rounding errors when a canvas moves together with its masks.</summary>
    private const float RoundingTolerance = 0.01f;

    /// <summary>Effect of the objects above a canvas.</summary>
    public static InheritedState FromAncestors(Canvas canvas)
    {
        var (alpha, _, blocks) = CanvasGroup.Combine(canvas.Transform.Parent);
        var (clip, maskLevel) = (UiRect.Unbounded, 0);
        for (var ancestor = canvas.Transform.Parent; ancestor is not null; ancestor = ancestor.Parent)
        {
            if (ancestor.Observer is not UiRect rect)
            {
                continue;
            }

            if (rect.RectMask is { } mask)
            {
                clip = clip.Intersect(mask.Area.Transformed(ancestor.LocalToWorld * canvas.Transform.WorldToLocal));
            }

            maskLevel += rect is { ShapeMask: not null, Graphic: not null } ? 1 : 0;
        }

        return new InheritedState(alpha, blocks, clip, canvas.HasOwnSorting ? (byte)0 : (byte)maskLevel);
    }

    public bool ApproximatelyEquals(in InheritedState other) =>
        this with { Clip = other.Clip } == other
        && Vector2.Distance(Clip.Min, other.Clip.Min) + Vector2.Distance(Clip.Max, other.Clip.Max) < RoundingTolerance;
}
