namespace FleetEngine;

/// <summary>Rotates particles depending on their age.</summary>
public sealed class ParticleRotationOverLife
{
    public bool Enabled { get; set; }

    /// <summary>Radians per second.</summary>
    public ValueRange Speed { get; set; }
}
