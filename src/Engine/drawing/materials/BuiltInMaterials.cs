namespace FleetEngine;

/// <summary>Default materials for renderers that have none.</summary>
public static class BuiltInMaterials
{
    /// <summary>
    /// Texture multiplied by colour, with alpha blending and without culling. For sprites, lines and the UI.
    /// </summary>
    public static Material Flat { get; } = new(Shader.Find("UI/Default"));

    internal static Material Copy { get; } = new(Shader.Find("Hidden/Copy"));
}
