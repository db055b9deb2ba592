namespace FleetEngine;

public enum ParticleCollisionQuality
{
    /// <summary>Checks each particle for collisions in every frame.</summary>
    High,

    /// <summary>Checks each particle for collisions in every second frame.</summary>
    Medium,

    /// <summary>Checks each particle for collisions in every fourth frame.</summary>
    Low,
}

/// <summary>Makes particles bounce off colliders. Ignores triggers.</summary>
public sealed class ParticleCollision
{
    public bool Enabled { get; set; }

    /// <summary>Layers to collide with, one bit each.</summary>
    public int CollidesWith { get; set; } = Layers.All;

    /// <summary>True to collide with the colliders of rigid bodies too.</summary>
    public bool CollidesWithBodies { get; set; } = true;

    public ParticleCollisionQuality Quality { get; set; }

    /// <summary>Collision radius as a fraction of half the particle's size.</summary>
    public float RadiusScale { get; set; } = 1f;

    /// <summary>Fraction of the speed that is lost in a collision.</summary>
    public ValueRange Dampen { get; set; }

    /// <summary>Fraction of the speed towards the surface that is reflected.</summary>
    public ValueRange Bounce { get; set; } = 1f;
}
