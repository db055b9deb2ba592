namespace FleetEngine;

public enum ParticleNoiseQuality
{
    /// <summary>Swirls that differ along one axis.</summary>
    Low,

    /// <summary>Along two axes.</summary>
    Medium,

    /// <summary>Along all three.</summary>
    High,
}

/// <summary>Stirs the particles as turbulent air would.</summary>
public sealed class ParticleNoise
{
    public bool Enabled { get; set; }

    /// <summary>Units per second: along x, and along the other axes unless they have their own.</summary>
    public ValueRange Strength { get; set; } = 1f;

    public ValueRange? StrengthY { get; set; }

    public ValueRange? StrengthZ { get; set; }

    /// <summary>Swirls per unit.</summary>
    public float Frequency { get; set; } = 0.5f;

    /// <summary>How fast the swirls change.</summary>
    public ValueRange ScrollSpeed { get; set; }

    /// <summary>
    /// Small swirls move particles less, so that another frequency gives the same picture in another size.
    /// </summary>
    public bool IsDamped { get; set; } = true;

    public ParticleNoiseQuality Quality { get; set; } = ParticleNoiseQuality.High;
}
