namespace FleetEngine;

/// <summary>Multiplies a particle's initial colour by a gradient over its lifetime.</summary>
public sealed class ParticleColorOverLife
{
    public bool Enabled { get; set; }

    public Gradient Colors { get; set; } = Gradient.White;
}
