using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Turns its object about its own axes.</summary>
internal sealed class Turning : Component, IFrameUpdate
{
    public Vector3 DegreesPerSecond { get; set; }

    public void FrameUpdate() => Transform.Rotate(DegreesPerSecond * Clock.Delta);
}
