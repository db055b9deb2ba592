using System.Numerics;

namespace FleetEngine;

/// <summary>What the groups and masks above an object make of all below them.</summary>
/// <param name="Clip">What rectangular masks leave of the canvas, in its units.</param>
/// <param name="MaskLevel">How many masks of any shape there are.</param>
internal readonly record struct Surroundings(float Alpha, bool TakesPointers, Rect Clip, byte MaskLevel)
{
    /// <summary>Where a canvas and its masks move together, their places differ by less: they are rounded.</summary>
    private const float Rounding = 0.01f;

    /// <summary>What comes to a canvas from those around it.</summary>
    public static Surroundings Of(Canvas canvas)
    {
        var (alpha, _, blocks) = CanvasGroup.Combine(canvas.Transform.Parent);
        var (clip, level) = (UiRect.Everywhere, 0);
        for (var place = canvas.Transform.Parent; place is not null; place = place.Parent)
        {
            if (place.Follower is not UiRect rect)
            {
                continue;
            }

            if (rect.RectMask is { } mask)
            {
                clip = clip.Intersect(mask.Area.Transformed(place.LocalToWorld * canvas.Transform.WorldToLocal));
            }

            level += rect is { ShapeMask: not null, Graphic: not null } ? 1 : 0;
        }

        return new Surroundings(alpha, blocks, clip, canvas.IsOrderedAlone ? (byte)0 : (byte)level);
    }

    public bool IsLike(in Surroundings other) =>
        this with { Clip = other.Clip } == other
        && Vector2.Distance(Clip.Min, other.Clip.Min) + Vector2.Distance(Clip.Max, other.Clip.Max) < Rounding;
}
