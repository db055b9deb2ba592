namespace FleetEngine;

public enum ParticleCollisionQuality
{
    /// <summary>Every particle looks ahead in every frame.</summary>
    High,

    /// <summary>In every second frame.</summary>
    Medium,

    /// <summary>In every fourth frame.</summary>
    Low,
}

/// <summary>Lets particles bounce off colliders that are no triggers.</summary>
public sealed class ParticleCollision
{
    public bool Enabled { get; set; }

    /// <summary>One bit for each layer.</summary>
    public int CollidesWith { get; set; } = Layers.All;

    /// <summary>Whether colliders of bodies count.</summary>
    public bool WithBodies { get; set; } = true;

    public ParticleCollisionQuality Quality { get; set; }

    /// <summary>The radius at which a particle touches, as a share of half its size.</summary>
    public float RadiusScale { get; set; } = 1f;

    /// <summary>The share of its speed that a particle loses.</summary>
    public ValueRange Dampen { get; set; }

    /// <summary>The share of the speed towards the surface that comes back.</summary>
    public ValueRange Bounce { get; set; } = 1f;
}
