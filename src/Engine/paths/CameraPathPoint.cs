using System.Numerics;

namespace FleetEngine;

/// <summary>Control point of a path, in the path object's local space.</summary>
[Authored]
public sealed class CameraPathPoint
{
    public Vector3 Position { get; set; }

    /// <summary>Euler angles in degrees.</summary>
    public Vector3 Rotation { get; set; }

    /// <summary>Units per second.</summary>
    public float Speed { get; set; } = 10f;
}
