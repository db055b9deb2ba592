using System.Numerics;

namespace FleetEngine;

/// <summary>Control point of a path, in the path object's local space.</summary>
[Authored]
public sealed class CameraPathPoint
{
    public Vector3 Position { get; set; }

    /// <summary>Rotation of the moved object at this point, as Euler angles in degrees.</summary>
    public Vector3 Rotation { get; set; }

    /// <summary>Speed of the moved object at this point, in units per second.</summary>
    public float Speed { get; set; } = 10f;
}
