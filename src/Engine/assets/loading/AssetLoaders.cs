namespace FleetEngine;

/// <summary>
/// All kinds of assets. Of several loaders for one ending the first one answers requests that leave the class open.
/// </summary>
public static class AssetLoaders
{
    private static readonly List<IAssetLoader> All =
    [
        new TextLoader(),
        new TextureLoader(),
        new SpriteLoader(),
        new RenderTextureLoader(),
        new ShaderLoader(),
        new MaterialLoader(),
        new MeshLoader(),
        new FontLoader(),
        new DataLoader(),
        new TemplateLoader(),
        new SceneLoader(),
        new AudioClipLoader(),
        new AudioMixerLoader(),
    ];

    /// <summary>Adds a kind of the application's own, once per process.</summary>
    public static void Add(IAssetLoader loader) => All.Add(loader);

    /// <summary>
    /// Who makes an asset of this class, or one derived from it, from this file; null when nobody does.
    /// </summary>
    public static IAssetLoader? Find(string path, Type type)
    {
        var ending = Path.GetExtension(path).ToLowerInvariant();
        return All.Find(loader => loader.Makes(type) && loader.Endings.Contains(ending));
    }
}
