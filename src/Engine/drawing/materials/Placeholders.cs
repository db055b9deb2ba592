namespace FleetEngine;

/// <summary>What shows glaringly that a picture or material is missing.</summary>
internal static class Placeholders
{
    private static readonly Sprite Sprite = new(BuiltInTextures.Missing);

    private static readonly Material Material = new(ShaderLibrary.Find(ShaderLibrary.Placeholder)!);

    /// <summary>None for classes that nobody would see.</summary>
    public static Asset? Find(Type type) =>
        type == typeof(Sprite) ? Sprite
        : type == typeof(Texture) ? BuiltInTextures.Missing
        : type == typeof(Material) ? Material
        : null;
}
