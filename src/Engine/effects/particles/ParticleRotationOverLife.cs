namespace FleetEngine;

/// <summary>Rotates particles depending on their age.</summary>
public sealed class ParticleRotationOverLife
{
    public bool Enabled { get; set; }

    /// <summary>Rotation in radians per second. Curves run over the particle's lifetime.</summary>
    public ValueRange Speed { get; set; }
}
