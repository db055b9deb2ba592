namespace FleetEngine;

/// <summary>Turns particles as they grow older.</summary>
public sealed class ParticleRotationOverLife
{
    public bool Enabled { get; set; }

    /// <summary>Radians per second.</summary>
    public ValueRange Speed { get; set; }
}
