using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Moves its object steadily.</summary>
public sealed class Movement : Component, IFrameUpdate
{
    /// <summary>Units a second in the world.</summary>
    [Authored]
    public Vector3 movementVector { get; set; }

    void IFrameUpdate.FrameUpdate() => Transform.Position += movementVector * Clock.Delta;
}
