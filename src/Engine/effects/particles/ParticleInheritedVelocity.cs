namespace FleetEngine;

/// <summary>Adds a fraction of the emitter's velocity to new particles in world space.</summary>
public sealed class ParticleInheritedVelocity
{
    public bool Enabled { get; set; }

    public ValueRange Fraction { get; set; } = 1f;
}
