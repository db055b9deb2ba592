using System.Collections.Concurrent;

namespace FleetEngine;

/// <summary>Decodes assets ahead on worker threads.</summary>
internal sealed partial class AssetStore
{
    private readonly ConcurrentDictionary<(string Path, IAssetLoader Loader), Lazy<object>> prepared = [];

    public LoadRequest<EngineObject> LoadAsync(string path, Type type)
    {
        var loader = FindLoader(path, type);
        return new LoadRequest<EngineObject>(
            _ => Prepare(path, loader),
            () => loader is null ? null : Make(path, loader, type));
    }

    public LoadRequest<IReadOnlyList<EngineObject>> LoadAllAsync(Type type, Predicate<string> matches)
    {
        var all = FindAll(type, matches).ToList();
        return new LoadRequest<IReadOnlyList<EngineObject>>(
            report =>
            {
                for (var i = 0; i < all.Count; i++)
                {
                    Prepare(all[i].Path, all[i].Loader);
                    report((i + 1f) / all.Count);
                }
            },
            () => LoadAll(type, matches));
    }

    /// <summary>Prepares an asset that will be loaded soon. Thread-safe.</summary>
    public void Prepare(string path, IAssetLoader? loader)
    {
        if (loader is null || IsMade((path, loader)))
        {
            return;
        }

        try
        {
            _ = prepared.GetOrAdd((path, loader), PrepareLater).Value;
        }
        catch (Exception)
        {
            // Ignored here: the Lazy stores the exception and throws it again when the asset is loaded.
        }
    }

    /// <summary>Removes and returns the prepared data, or prepares it now. Throws if the preparation failed.</summary>
    private object TakePrepared((string, IAssetLoader) key) =>
        (prepared.TryRemove(key, out var found) ? found : PrepareLater(key)).Value;

    private Lazy<object> PrepareLater((string Path, IAssetLoader Loader) key) =>
        new(() => key.Loader.Prepare(new AssetFile(this, key.Path)));
}
