using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Moves its object at a constant velocity.</summary>
public sealed class Movement : Component, IFrameUpdate
{
    /// <summary>Velocity in world units per second.</summary>
    [Authored]
    public Vector3 movementVector { get; set; }

    void IFrameUpdate.FrameUpdate() => Transform.Position += movementVector * Clock.Delta;
}
