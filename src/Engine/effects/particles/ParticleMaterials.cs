namespace FleetEngine;

/// <summary>Shared materials for particles without a texture.</summary>
public static class ParticleMaterials
{
    /// <summary>Ball of light with a bright centre.</summary>
    public static Material Glow { get; } = new(Shader.Find("Effect/Glow"));

    /// <summary>Cloud of dust or smoke that dissolves as it ages.</summary>
    public static Material Smoke { get; } = new(Shader.Find("Effect/Smoke"));

    /// <summary>Burning gas, for explosions and flames.</summary>
    public static Material Fire { get; } = new(Shader.Find("Effect/Fire"));

    /// <summary>Thin ring of light, for example a shock wave.</summary>
    public static Material Ring { get; } = new(Shader.Find("Effect/Ring"));
}
