/*
 * Fixes both rotations in Begin, so moving the object later doesn't change where it turns; Show
 * only interpolates between them.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Rotates an object towards a point.</summary>
internal sealed class LookTween(Transform thing, Vector3 point, float duration, Axes axes) : Tween(duration)
{
    private Quaternion start;
    private Quaternion end;

    private protected override void Begin()
    {
        start = end = thing.Rotation;
        var way = point - thing.Position;
        if (Maths.Normalize(way) == Vector3.Zero)
        {
            return;
        }

        // Axes that aren't set keep their angle from the start: with only Y, X and Z come from
        // now.
        var (now, wanted) = (Maths.ToEuler(start), Maths.ToEuler(Maths.LookRotation(way)));
        end = Maths.Euler(
            axes.HasFlag(Axes.X) ? wanted.X : now.X,
            axes.HasFlag(Axes.Y) ? wanted.Y : now.Y,
            axes.HasFlag(Axes.Z) ? wanted.Z : now.Z);
    }

    /// <summary>
    /// A zero duration uses fraction 1, which avoids dividing by zero.
    /// </summary>
    private protected override void Show(double from, double to, bool isSilent) =>
        thing.Rotation = Maths.Slerp(start, end, Duration <= 0f ? 1f : (float)Easing.Apply(Ease, to / Duration));
}
