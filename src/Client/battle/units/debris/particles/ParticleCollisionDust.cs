namespace FleetClient;

/// <summary>Collision settings of dust particles.</summary>
public sealed class ParticleCollisionDust
{
    public ParticleCollisionWithType collidesWith { get; set; }

    /// <inheritdoc cref="FleetEngine.ParticleCollisionQuality"/>
    public int quality { get; set; }

    public float radiusScale { get; set; } = 1f;

    public void CopyFrom(ParticleCollisionDust source) =>
        (collidesWith, quality, radiusScale) = (source.collidesWith, source.quality, source.radiusScale);
}
