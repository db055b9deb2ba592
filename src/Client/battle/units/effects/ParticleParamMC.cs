using FleetEngine;

namespace FleetClient;

/// <summary>Stands on the template of an effect and says how long it plays and which light it throws.</summary>
public sealed class ParticleParamMC : Component
{
    /// <summary>Seconds; without end below 0.0001.</summary>
    [Authored]
    public float m_duration { get; set; }

    /// <summary>The template of a light; none when empty.</summary>
    [Authored]
    public string m_pointLightRN { get; set; } = "";

    /// <summary>How far ahead of the effect the light stands.</summary>
    [Authored]
    public float m_pointLightOffset { get; set; }
}
