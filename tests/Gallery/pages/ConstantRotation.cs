using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Rotates its object around its local axes.</summary>
internal sealed class ConstantRotation : Component, IFrameUpdate
{
    public Vector3 DegreesPerSecond { get; set; }

    public void FrameUpdate() => Transform.Rotate(DegreesPerSecond * Clock.Delta);
}
