using System.Collections.Concurrent;

namespace FleetEngine;

/// <summary>Decodes assets ahead on worker threads.</summary>
internal sealed partial class AssetStore
{
    private readonly ConcurrentDictionary<(string Path, IAssetLoader Loader), Lazy<object>> preparedData = [];

    public LoadRequest<EngineObject> LoadAsync(string path, Type type)
    {
        var loader = FindLoader(path, type);
        return new LoadRequest<EngineObject>(
            _ => PrepareAsset(path, loader),
            () => loader is null ? null : GetOrCreate(path, loader, type));
    }

    public LoadRequest<IReadOnlyList<EngineObject>> LoadAllAsync(Type type, Predicate<string> matches)
    {
        var assets = FindAll(type, matches).ToList();
        return new LoadRequest<IReadOnlyList<EngineObject>>(
            onProgress =>
            {
                for (var i = 0; i < assets.Count; i++)
                {
                    PrepareAsset(assets[i].Path, assets[i].Loader);
                    onProgress((i + 1f) / assets.Count);
                }
            },
            () => LoadAll(type, matches));
    }

    /// <summary>Prepares an asset that will be loaded soon. Thread-safe.</summary>
    public void PrepareAsset(string path, IAssetLoader? loader)
    {
        if (loader is null || IsLoaded((path, loader)))
        {
            return;
        }

        try
        {
            _ = preparedData.GetOrAdd((path, loader), QueuePreparation).Value;
        }
        catch (Exception)
        {
            // Ignored here: the Lazy stores the exception and throws it again when the asset is loaded.
        }
    }

    /// <summary>Removes and returns the prepared data, or prepares it now. Throws if the preparation failed.</summary>
    private object GetPrepared((string, IAssetLoader) key) =>
        (preparedData.TryRemove(key, out var pendingData) ? pendingData : QueuePreparation(key)).Value;

    private Lazy<object> QueuePreparation((string Path, IAssetLoader Loader) key) =>
        new(() => key.Loader.Prepare(new AssetFile(this, key.Path)));
}
