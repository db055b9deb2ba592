namespace FleetEngine;

/// <summary>The base of loaders. Either step may throw; the asset is then none, with a line in the log.</summary>
/// <typeparam name="TPrepared">What the slow part hands over to the main thread.</typeparam>
/// <typeparam name="TAsset">What is made.</typeparam>
public abstract class AssetLoader<TPrepared, TAsset>(params string[] endings) : IAssetLoader
    where TPrepared : notnull
    where TAsset : EngineObject
{
    /// <summary>True for the class it makes and its base classes.</summary>
    public virtual bool Makes(Type type) => type.IsAssignableFrom(typeof(TAsset));

    public IReadOnlyList<string> Endings => endings;

    public abstract TPrepared Prepare(AssetFile file);

    public abstract TAsset Finish(AssetFile file, TPrepared prepared);

    object IAssetLoader.Prepare(AssetFile file) => Prepare(file);

    EngineObject IAssetLoader.Finish(AssetFile file, object prepared) => Finish(file, (TPrepared)prepared);
}
