using System.Numerics;

namespace FleetEngine;

/// <summary>
/// A smooth way through points, with a rotation and a speed at each. It moves and turns with its object. Places on it
/// are shares of its length, 0 to 1.
/// </summary>
public sealed class CameraPath : Component
{
    private PathCurve? curve;

    /// <summary>Told the name of each event that an animator moves over.</summary>
    public event Action<string>? EventReached;

    /// <summary>Write the list anew to change the path.</summary>
    [Authored]
    public List<CameraPathPoint> Points
    {
        get;
        set => (field, curve) = (value, null);
    } = [];

    [Authored]
    public List<CameraPathEvent> Events { get; set; } = [];

    /// <summary>In units of the path's own space.</summary>
    public float Length => Curve.Length;

    /// <summary>The seconds that it takes at the speeds of the points.</summary>
    public float Duration => Curve.Duration;

    internal PathCurve Curve => curve ??= new PathCurve(Points);

    public Vector3 PositionAt(float place) => Transform.TransformPoint(Curve.PositionAt(place));

    public Quaternion RotationAt(float place) => Transform.Rotation * Curve.RotationAt(place);

    /// <summary>The direction of travel.</summary>
    public Vector3 DirectionAt(float place) => Maths.Normalize(Transform.TransformVector(Curve.DirectionAt(place)));

    public float SpeedAt(float place) => Curve.SpeedAt(place);

    /// <summary>Tells of the events after one place, up to another.</summary>
    internal void Pass(float from, float to)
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
