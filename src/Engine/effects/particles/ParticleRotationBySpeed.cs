using System.Numerics;

namespace FleetEngine;

/// <summary>Turns particles depending on how fast they fly.</summary>
public sealed class ParticleRotationBySpeed
{
    public bool Enabled { get; set; }

    /// <summary>Radians per second, over the speeds in <see cref="SpeedRange"/>.</summary>
    public ValueRange Speed { get; set; }

    /// <summary>The speeds at the curves' beginning and end; the first may be the faster one.</summary>
    public Vector2 SpeedRange { get; set; } = new(0f, 1f);
}
