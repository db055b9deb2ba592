/*
 * Groups the particle limits that each DemolitionEmitter owns and takes over from another emitter
 * by value.
 */
namespace FleetClient;

public sealed class ParticleLimitations
{
    public int minParticles { get; set; } = 3;

    public int maxParticles { get; set; } = 20;

    public int percentage { get; set; } = 50;

    public float sizeThreshold { get; set; } = 0.5f;

    public int demolitionDepth { get; set; } = 2;

    /// <summary>
    /// A new setting must be added at the same position in both tuples, or copied emitters keep
    /// their own value.
    /// </summary>
    public void CopyFrom(ParticleLimitations source) =>
        (minParticles, maxParticles, percentage, sizeThreshold, demolitionDepth) =
        (source.minParticles, source.maxParticles, source.percentage, source.sizeThreshold, source.demolitionDepth);
}
