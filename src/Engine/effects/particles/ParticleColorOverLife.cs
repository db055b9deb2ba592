namespace FleetEngine;

/// <summary>Multiplies the colour that a particle was born with.</summary>
public sealed class ParticleColorOverLife
{
    public bool Enabled { get; set; }

    public Gradient Colors { get; set; } = Gradient.White;
}
