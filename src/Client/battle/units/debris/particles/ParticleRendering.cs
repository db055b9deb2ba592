/*
 * Holds the shadow and light probe switches that Particles.SetRenderer passes on, with castShadows
 * becoming ShadowMode.On or ShadowMode.Off.
 */
namespace FleetClient;

public sealed class ParticleRendering
{
    public bool castShadows { get; set; } = true;

    public bool receiveShadows { get; set; } = true;

    public bool lightProbes { get; set; }

    /// <summary>Copies everything except the light probes.</summary>
    public void CopyFrom(ParticleRendering source) =>
        (castShadows, receiveShadows) = (source.castShadows, source.receiveShadows);
}
