namespace FleetEngine;

/// <summary>Conspicuous replacements for missing images and materials.</summary>
internal static class Placeholders
{
    private static readonly Sprite sprite = new(BuiltInTextures.Missing);

    private static readonly Material material = new(ShaderLibrary.Find(ShaderLibrary.Placeholder)!);

    /// <summary>
    /// Replacement for a missing asset of this class. Null for classes without a visible replacement.
    /// </summary>
    public static Asset? GetPlaceholder(Type type) =>
        type == typeof(Sprite) ? sprite
        : type == typeof(Texture) ? BuiltInTextures.Missing
        : type == typeof(Material) ? material
        : null;
}
