using System.Numerics;

namespace FleetEngine;

/// <summary>Rotates particles depending on their speed.</summary>
public sealed class ParticleRotationBySpeed
{
    public bool Enabled { get; set; }

    /// <summary>Rotation in radians per second. Curves run over the speeds in <see cref="SpeedRange"/>.</summary>
    public ValueRange Speed { get; set; }

    /// <summary>Particle speeds at the start and end of the curves. The first may be the higher one.</summary>
    public Vector2 SpeedRange { get; set; } = new(0f, 1f);
}
