using System.Numerics;

namespace FleetEngine;

/// <summary>A movement in a straight line and a turn, the latter as radians about its axis.</summary>
internal struct Twist
{
    public Vector3 Linear;
    public Vector3 Angular;

    /// <summary>How a point moves that lies this far from the centre of the turn.</summary>
    public readonly Vector3 At(Vector3 arm) => Linear + Vector3.Cross(Angular, arm);
}
