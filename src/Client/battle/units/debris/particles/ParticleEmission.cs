namespace FleetClient;

/// <summary>How much comes out of a wreck, how large, and for how long. Times are seconds.</summary>
public sealed class ParticleEmission
{
    public Particles.BurstType burstType { get; set; } = Particles.BurstType.PerOneUnitSize;

    public int burstAmount { get; set; } = 20;

    /// <summary>Particles for each unit that the wreck moves.</summary>
    public float distanceRate { get; set; } = 1f;

    public float duration { get; set; } = 4f;

    public float lifeMin { get; set; } = 2f;

    public float lifeMax { get; set; } = 13f;

    public float sizeMin { get; set; } = 0.5f;

    public float sizeMax { get; set; } = 2.5f;

    /// <summary>The duration stays as it is.</summary>
    public void CopyFrom(ParticleEmission source) =>
        (burstType, burstAmount, distanceRate, lifeMin, lifeMax, sizeMin, sizeMax) =
        (source.burstType, source.burstAmount, source.distanceRate, source.lifeMin, source.lifeMax,
            source.sizeMin, source.sizeMax);
}
