using System.Numerics;

namespace FleetEngine;

/// <summary>Linear and angular velocity, the latter in radians about each axis.</summary>
internal struct BodyVelocity
{
    public Vector3 Linear;
    public Vector3 Angular;

    /// <summary>Velocity of a point at an offset from the centre of rotation.</summary>
    public readonly Vector3 GetPointVelocity(Vector3 offset) => Linear + Vector3.Cross(Angular, offset);
}
