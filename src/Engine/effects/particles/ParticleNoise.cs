namespace FleetEngine;

public enum ParticleNoiseQuality
{
    /// <summary>The noise varies along one axis.</summary>
    Low,

    /// <summary>The noise varies along two axes.</summary>
    Medium,

    /// <summary>The noise varies along all three axes.</summary>
    High,
}

/// <summary>Moves particles irregularly, like turbulent air.</summary>
public sealed class ParticleNoise
{
    public bool Enabled { get; set; }

    /// <summary>
    /// Speed of the movement along x, in units per second. Also along y and z if they have no values of their own.
    /// </summary>
    public ValueRange Strength { get; set; } = 1f;

    public ValueRange? StrengthY { get; set; }

    public ValueRange? StrengthZ { get; set; }

    /// <summary>Number of swirls per unit: higher values make them smaller.</summary>
    public float Frequency { get; set; } = 0.5f;

    /// <summary>Speed at which the swirls change.</summary>
    public ValueRange ScrollSpeed { get; set; }

    /// <summary>
    /// True to reduce the strength for small swirls, so that changing the frequency only scales the pattern.
    /// </summary>
    public bool IsDamped { get; set; } = true;

    public ParticleNoiseQuality Quality { get; set; } = ParticleNoiseQuality.High;
}
