namespace FleetClient;

/// <summary>Number, size and lifetime of the particles of a destroyed object. Times are in seconds.</summary>
public sealed class ParticleEmission
{
    public Particles.BurstType burstType { get; set; } = Particles.BurstType.PerOneUnitSize;

    public int burstAmount { get; set; } = 20;

    /// <summary>Number of particles per unit of movement.</summary>
    public float distanceRate { get; set; } = 1f;

    public float duration { get; set; } = 4f;

    public float lifeMin { get; set; } = 2f;

    public float lifeMax { get; set; } = 13f;

    public float sizeMin { get; set; } = 0.5f;

    public float sizeMax { get; set; } = 2.5f;

    /// <summary>Copies everything except the duration.</summary>
    public void CopyFrom(ParticleEmission source) =>
        (burstType, burstAmount, distanceRate, lifeMin, lifeMax, sizeMin, sizeMax) =
        (source.burstType, source.burstAmount, source.distanceRate, source.lifeMin, source.lifeMax,
            source.sizeMin, source.sizeMax);
}
