namespace FleetEngine;

/// <summary>
/// Registry of asset loaders. If several support an extension, the first one that can create the requested class is used.
/// </summary>
public static class AssetLoaders
{
    private static readonly List<IAssetLoader> all =
    [
        new TextLoader(),
        new TextureLoader(),
        new SpriteLoader(),
        new RenderTextureLoader(),
        new ShaderLoader(),
        new MaterialLoader(),
        new MeshLoader(),
        new FontLoader(),
        new DataAssetLoader(),
        new TemplateLoader(),
        new SceneLoader(),
        new AudioClipLoader(),
        new AudioMixerLoader(),
    ];

    /// <summary>Registers a loader of the application. Call once per process.</summary>
    public static void Add(IAssetLoader loader) => all.Add(loader);

    /// <summary>
    /// Finds the loader that creates an asset of this class, or of a derived one, from a file. Null if there is none.
    /// </summary>
    public static IAssetLoader? Find(string path, Type type)
    {
        var extension = Path.GetExtension(path).ToLowerInvariant();
        return all.Find(loader => loader.Makes(type) && loader.Extensions.Contains(extension));
    }
}
