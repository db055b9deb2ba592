namespace FleetEngine;

/// <summary>Base class of asset loaders. If either step throws, the error is logged and the asset is null.</summary>
/// <typeparam name="TPrepared">Intermediate data, passed from the worker thread to the main thread.</typeparam>
/// <typeparam name="TAsset">Class of the created asset.</typeparam>
public abstract class AssetLoader<TPrepared, TAsset>(params string[] extensions) : IAssetLoader
    where TPrepared : notnull
    where TAsset : EngineObject
{
    /// <summary>True for the created class and its base classes.</summary>
    public virtual bool Makes(Type type) => type.IsAssignableFrom(typeof(TAsset));

    public IReadOnlyList<string> Extensions => extensions;

    public abstract TPrepared Prepare(AssetFile file);

    public abstract TAsset CreateAsset(AssetFile file, TPrepared prepared);

    object IAssetLoader.Prepare(AssetFile file) => Prepare(file);

    EngineObject IAssetLoader.CreateAsset(AssetFile file, object prepared) => CreateAsset(file, (TPrepared)prepared);
}
