namespace FleetEngine;

/// <summary>Gives particles that are born in the world a share of the speed at which their emitter moves.</summary>
public sealed class ParticleInheritedVelocity
{
    public bool Enabled { get; set; }

    public ValueRange Share { get; set; } = 1f;
}
