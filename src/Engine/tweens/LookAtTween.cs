/*
 * Reads rotation and position once in Begin, replaces the chosen Euler angles with those facing
 * the point, then slerps between the two rotations at each step.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Rotates an object towards a point.</summary>
internal sealed class LookAtTween(Transform transform, Vector3 point, float duration, Axes axes) : Tween(duration)
{
    private Quaternion start;
    private Quaternion end;

    private protected override void Begin()
    {
        // Setting end too means that a point at the object's own position leaves the rotation
        // unchanged.
        start = end = transform.Rotation;
        var direction = point - transform.Position;
        if (Maths.Normalize(direction) == Vector3.Zero)
        {
            return;
        }

        var (current, target) = (Maths.ToEuler(start), Maths.ToEuler(Maths.LookRotation(direction)));
        end = Maths.Euler(
            axes.HasFlag(Axes.X) ? target.X : current.X,
            axes.HasFlag(Axes.Y) ? target.Y : current.Y,
            axes.HasFlag(Axes.Z) ? target.Z : current.Z);
    }

    /// <summary>
    /// A zero duration goes straight to the end instead of dividing by zero.
    /// </summary>
    private protected override void ApplyValues(double fromTime, double toTime, bool isSilent) =>
        transform.Rotation = Maths.Slerp(start, end, Duration <= 0f ? 1f : (float)Easing.Apply(Ease, toTime / Duration));
}
