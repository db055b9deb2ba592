using System.Numerics;

namespace FleetEngine;

/// <summary>A point that a path goes through, in the path object's own space.</summary>
[Authored]
public sealed class CameraPathPoint
{
    public Vector3 Position { get; set; }

    /// <summary>Euler angles in degrees.</summary>
    public Vector3 Rotation { get; set; }

    /// <summary>Units per second.</summary>
    public float Speed { get; set; } = 10f;
}
