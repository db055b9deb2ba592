namespace FleetEngine;

/// <summary>Shared materials for what was given none.</summary>
public static class BuiltInMaterials
{
    /// <summary>
    /// Texture times colour, blended by alpha and seen from both sides; for sprites, lines and the UI.
    /// </summary>
    public static Material Flat { get; } = new(Shader.Find("UI/Default"));

    internal static Material Copy { get; } = new(Shader.Find("Hidden/Copy"));
}
