/*
 * Holds the turbulence values that Particles.SetNoise writes to a particle system's noise module.
 */
namespace FleetClient;

/// <summary>Turbulence settings for the particles of a destroyed object.</summary>
public sealed class ParticleNoise
{
    /// <summary>
    /// While this is false, SetNoise only switches the module off and ignores the other values.
    /// </summary>
    public bool enabled { get; set; }

    /// <summary>Value of <see cref="FleetEngine.ParticleNoiseQuality"/>.</summary>
    public int quality { get; set; } = 2;

    public float strengthMin { get; set; } = 0.3f;

    public float strengthMax { get; set; } = 0.6f;

    public float frequency { get; set; } = 0.3f;

    public float scrollSpeed { get; set; } = 0.7f;

    public bool damping { get; set; } = true;

    /// <summary>
    /// Copies the values one by one, so the two emitters can still be changed independently
    /// afterwards.
    /// </summary>
    public void CopyFrom(ParticleNoise source) =>
        (enabled, quality, strengthMin, strengthMax, frequency, scrollSpeed, damping) =
        (source.enabled, source.quality, source.strengthMin, source.strengthMax, source.frequency,
            source.scrollSpeed, source.damping);
}
