using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Smooth path through points with a rotation and speed each, relative to its object. Positions on it are fractions of its
/// length, 0 to 1.
/// </summary>
public sealed class CameraPath : Component
{
    private PathCurve? curve;

    /// <summary>
    /// Raised with the event's name when a <see cref="CameraPathAnimator"/> passes a <see cref="CameraPathEvent"/>.
    /// </summary>
    public event Action<string>? EventReached;

    /// <summary>
    /// Points that the path passes through. Assign a new list to change the path; changes to the existing list are
    /// ignored.
    /// </summary>
    [Authored]
    public List<CameraPathPoint> Points
    {
        get;
        set => (field, curve) = (value, null);
    } = [];

    [Authored]
    public List<CameraPathEvent> Events { get; set; } = [];

    /// <summary>Length in local units.</summary>
    public float Length => Curve.Length;

    /// <summary>Duration in seconds at the speeds of the points.</summary>
    public float Duration => Curve.Duration;

    internal PathCurve Curve => curve ??= new PathCurve(Points);

    public Vector3 PositionAt(float fraction) => Transform.TransformPoint(Curve.PositionAt(fraction));

    public Quaternion RotationAt(float fraction) => Transform.Rotation * Curve.RotationAt(fraction);

    /// <summary>Direction of travel, as a unit vector in world space.</summary>
    public Vector3 DirectionAt(float fraction) => Maths.Normalize(Transform.TransformVector(Curve.DirectionAt(fraction)));

    public float SpeedAt(float fraction) => Curve.SpeedAt(fraction);

    /// <summary>
    /// Raises the events located after <paramref name="from"/>, up to and including <paramref name="to"/>.
    /// </summary>
    internal void RaiseEvents(float from, float to)
    {
        for (var i = 0; i < Events.Count; i++)
        {
            if (Events[i].Place > from && Events[i].Place <= to)
            {
                Callbacks.Raise(EventReached, Events[i].Name);
            }
        }
    }
}
