namespace FleetEngine;

/// <summary>Shared materials for particles that need no picture of their own.</summary>
public static class ParticleMaterials
{
    /// <summary>A ball of light with a bright heart.</summary>
    public static Material Glow { get; } = new(Shader.Find("Effect/Glow"));

    /// <summary>A puff of dust or smoke that frays as it grows old.</summary>
    public static Material Smoke { get; } = new(Shader.Find("Effect/Smoke"));

    /// <summary>Burning gas.</summary>
    public static Material Fire { get; } = new(Shader.Find("Effect/Fire"));

    /// <summary>A thin ring of light, such as a blast wave.</summary>
    public static Material Ring { get; } = new(Shader.Find("Effect/Ring"));
}
