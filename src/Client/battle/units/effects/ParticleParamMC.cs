using FleetEngine;

namespace FleetClient;

/// <summary>Component on the template of an effect with its duration and light.</summary>
public sealed class ParticleParamMC : Component
{
    /// <summary>Duration of the effect in seconds. Below 0.0001 for an endless effect.</summary>
    [Authored]
    public float m_duration { get; set; }

    /// <summary>Template of the light. Empty for none.</summary>
    [Authored]
    public string m_pointLightRN { get; set; } = "";

    /// <summary>Distance of the light in front of the effect.</summary>
    [Authored]
    public float m_pointLightOffset { get; set; }
}
