/*
 * Holds the ranges for speed, inherited velocity, gravity and rotation of debris; Particles reads
 * the velocity range in SetVelocity.
 */
namespace FleetClient;

/// <summary>Movement settings of debris particles.</summary>
public sealed class ParticleDynamicDebris
{
    public float speedMin { get; set; } = 1f;

    public float speedMax { get; set; } = 4f;

    /// <summary>Minimum and maximum fraction of the emitter's velocity that particles inherit.</summary>
    public float velocityMin { get; set; } = 0.5f;

    /// <summary>
    /// Above 1 a particle can outrun its emitter: at 1.5 it gets up to 150% of the emitter's
    /// velocity.
    /// </summary>
    public float velocityMax { get; set; } = 1.5f;

    public float gravityMin { get; set; } = 0.8f;

    public float gravityMax { get; set; } = 1.1f;

    /// <summary>
    /// Factor for Particles.GetCurveRotationBySpeed, which multiplies it by 40: 0.5 gives a peak of
    /// 20.
    /// </summary>
    public float rotationSpeed { get; set; } = 0.5f;

    public void CopyFrom(ParticleDynamicDebris source) =>
        (speedMin, speedMax, velocityMin, velocityMax, gravityMin, gravityMax, rotationSpeed) =
        (source.speedMin, source.speedMax, source.velocityMin, source.velocityMax, source.gravityMin,
            source.gravityMax, source.rotationSpeed);
}
