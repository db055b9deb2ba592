/*
 * Carries the collision values of dust to Particles.SetCollisionDust. There is no dampen or bounce
 * range here, because that method fixes both at 0.
 */
namespace FleetClient;

/// <summary>Collision settings of dust particles.</summary>
public sealed class ParticleCollisionDust
{
    public ParticleCollisionWithType collidesWith { get; set; }

    /// <summary>Value of <see cref="FleetEngine.ParticleCollisionQuality"/>.</summary>
    public int quality { get; set; }

    public float radiusScale { get; set; } = 1f;

    public void CopyFrom(ParticleCollisionDust source) =>
        (collidesWith, quality, radiusScale) = (source.collidesWith, source.quality, source.radiusScale);
}
