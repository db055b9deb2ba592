/*
 * Holds the ranges for speed and gravity of dust, and the rotation factor that
 * Particles.SetRotationOverLifeTime reads.
 */
namespace FleetClient;

/// <summary>Movement settings of dust particles.</summary>
public sealed class ParticleDynamicDust
{
    public float speedMin { get; set; } = 0.5f;

    public float speedMax { get; set; } = 1f;

    /// <summary>
    /// Multiplied by 4 to get the initial rotation speed, so 0.5 gives 2. At 0 no rotation is
    /// applied.
    /// </summary>
    public float rotation { get; set; } = 0.5f;

    public float gravityMin { get; set; } = 0.01f;

    public float gravityMax { get; set; } = 0.6f;

    public void CopyFrom(ParticleDynamicDust source) =>
        (speedMin, speedMax, rotation, gravityMin, gravityMax) =
        (source.speedMin, source.speedMax, source.rotation, source.gravityMin, source.gravityMax);
}
