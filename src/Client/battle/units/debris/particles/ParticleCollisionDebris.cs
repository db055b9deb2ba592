/*
 * Carries the collision values of debris to Particles.SetCollisionDebris, which turns each minimum
 * and maximum into a range. SetMaterialProps only raises a flag and leaves the values alone.
 */
namespace FleetClient;

/// <summary>Collision settings of debris particles.</summary>
public sealed class ParticleCollisionDebris
{
    /// <summary>
    /// Starts as Everything, the enum's zero value, so debris collides with all layers unless this
    /// is set.
    /// </summary>
    public ParticleCollisionWithType collidesWith { get; set; }

    /// <summary>Value of <see cref="FleetEngine.ParticleCollisionQuality"/>.</summary>
    public int quality { get; set; }

    public float radiusScale { get; set; } = 0.1f;

    public ParticleCollisionMatType dampenType { get; set; } = ParticleCollisionMatType.ByProperties;

    public float dampenMin { get; set; } = 0.1f;

    public float dampenMax { get; set; } = 0.4f;

    public ParticleCollisionMatType bounceType { get; set; } = ParticleCollisionMatType.ByProperties;

    public float bounceMin { get; set; } = 0.2f;

    public float bounceMax { get; set; } = 0.4f;

    public bool propertiesSet { get; set; }

    /// <param name="debris">Unused, as no material affects the settings.</param>
    public void SetMaterialProps(DemolitionDebris debris) => propertiesSet = true;

    public void CopyFrom(ParticleCollisionDebris source)
    {
        (collidesWith, quality, radiusScale) = (source.collidesWith, source.quality, source.radiusScale);
        (dampenType, dampenMin, dampenMax) = (source.dampenType, source.dampenMin, source.dampenMax);
        (bounceType, bounceMin, bounceMax) = (source.bounceType, source.bounceMin, source.bounceMax);
        // The flag travels with the values, so a copy of prepared settings counts as prepared too.
        propertiesSet = source.propertiesSet;
    }
}
