/*
 * Turns a path and a requested class into a cached asset. A request picks a loader by extension
 * and class, then GetOrCreate returns the cached object or takes the data prepared by a worker
 * thread, preparing it on the spot if there is none, and lets the loader create the asset.
 * Creating an asset can re-enter the store for its dependencies, so the assets in progress are
 * tracked to detect cycles. Release and RestoreReleased must be called as a pair around a garbage
 * collection.
 */
using System.Collections.Concurrent;
using System.Text.Json;

namespace FleetEngine;

/// <summary>
/// Loads and caches the assets of one set of files. If an asset can't be loaded, the error is logged and the result is
/// null.
/// </summary>
/// <param name="name">Name of the store in log messages.</param>
internal sealed partial class AssetStore(string name, IAssetFiles files)
{
    /// <summary>
    /// The loader is part of the key, so one file can be cached as several assets. Concurrent
    /// because PrepareAsset reads it from worker threads.
    /// </summary>
    private readonly ConcurrentDictionary<(string Path, IAssetLoader Loader), EngineObject> loadedAssets = [];
    private readonly HashSet<(string Path, IAssetLoader Loader)> loadingAssets = [];
    private readonly ConcurrentDictionary<(string, IAssetLoader), WeakReference<EngineObject>> releasedAssets = [];

    /// <summary>Called for every file that can't be loaded. Logs the error by default.</summary>
    public Action<string, Exception> OnLoadFailed { get; init; } = (path, error) =>
    {
        // These exceptions describe bad content, so their message is enough; others are logged as
        // exceptions.
        if (error is InvalidDataException or FormatException or JsonException)
        {
            EngineLog.Error($"{name}: '{path}' can't be loaded: {error.Message}.");
        }
        else
        {
            EngineLog.Exception(error, $"{name}: '{path}' can't be loaded");
        }
    };

    public IAssetFiles Files => files;

    /// <summary>
    /// Built on first access and then kept. A scene is only loaded when its callback runs.
    /// </summary>
    public IReadOnlyList<SceneSource> Scenes => field ??=
        [.. from path in files.Paths.Order(StringComparer.Ordinal)
            where path.EndsWith(AssetExtensions.Scene)
            select new SceneSource(Path.GetFileNameWithoutExtension(path), path, () => Load(path))];

    public EngineObject? Load(string path, Type type) =>
        FindLoader(path, type) is { } loader ? GetOrCreate(path, loader, type) : null;

    /// <summary>Loads all assets of a class whose path matches, sorted by path.</summary>
    public IReadOnlyList<EngineObject> LoadAll(Type type, Predicate<string> matches) =>
        [.. FindAll(type, matches).Select(entry => GetOrCreate(entry.Path, entry.Loader, type)).OfType<EngineObject>()];

    /// <summary>Destroys all loaded assets.</summary>
    public void DestroyAll()
    {
        foreach (var asset in loadedAssets.Values)
        {
            EngineObject.DestroyNow(asset);
        }

        loadedAssets.Clear();
    }

    /// <summary>
    /// Replaces the cache by weak references, so that unused assets can be garbage-collected. Call <see cref="RestoreReleased"/>
    /// afterwards.
    /// </summary>
    public void Release()
    {
        foreach (var (key, asset) in loadedAssets)
        {
            releasedAssets[key] = new WeakReference<EngineObject>(asset);
        }

        loadedAssets.Clear();
        // Drops data prepared but not yet used; GetPrepared prepares it again on demand.
        preparedData.Clear();
    }

    public void RestoreReleased()
    {
        foreach (var (key, reference) in releasedAssets)
        {
            // Fails for a collected asset, which then stays out of the cache and is created anew
            // by the next load.
            if (reference.TryGetTarget(out var asset))
            {
                loadedAssets[key] = asset;
            }
        }

        releasedAssets.Clear();
    }

    private void Load(string scenePath) => ((SceneLayout?)Load(scenePath, typeof(SceneLayout)))?.Build();

    /// <summary>
    /// A destroyed asset counts as not loaded, so the next request replaces its entry.
    /// </summary>
    private bool IsLoaded((string, IAssetLoader) key) =>
        loadedAssets.TryGetValue(key, out var asset) && EngineObject.Exists(asset);

    private IAssetLoader? FindLoader(string path, Type type)
    {
        var loader = files.Contains(path) ? AssetLoaders.Find(path, type) : null;
        if (loader is null)
        {
            EngineLog.Warning(files.Contains(path)
                ? $"{name}: '{path}' can't be loaded as {type.Name}."
                : $"{name}: '{path}' doesn't exist.");
        }

        return loader;
    }

    private IEnumerable<(string Path, IAssetLoader Loader)> FindAll(Type type, Predicate<string> matches) =>
        from path in files.Paths.Order(StringComparer.Ordinal)
        where matches(path)
        let loader = AssetLoaders.Find(path, type)
        where loader is not null
        select (path, loader);

    /// <summary>
    /// The asset stays cached even if its type doesn't fit, so a later request for a matching class
    /// can still get it.
    /// </summary>
    private EngineObject? GetOrCreate(string path, IAssetLoader loader, Type type)
    {
        var asset = GetOrCreate(path, loader);
        if (asset is not null && !type.IsInstanceOfType(asset))
        {
            EngineLog.Warning($"{name}: '{path}' is of type {asset.GetType().Name}, not {type.Name}.");
            return null;
        }

        return asset;
    }

    private EngineObject? GetOrCreate(string path, IAssetLoader loader)
    {
        var key = (path, loader);
        if (IsLoaded(key))
        {
            return loadedAssets[key];
        }

        // If A needs B and B needs A, the inner request for A ends here with null. It returns
        // before the try block, so the outer request's entry stays.
        if (!loadingAssets.Add(key))
        {
            OnLoadFailed(path, new InvalidDataException("it references itself"));
            return null;
        }

        try
        {
            // GetPrepared rethrows a failed preparation here. Failures aren't cached, so the next
            // request tries again.
            return loadedAssets[key] = loader.CreateAsset(new AssetFile(this, path), GetPrepared(key));
        }
        catch (Exception error)
        {
            OnLoadFailed(path, error);
            return null;
        }
        finally
        {
            // Also needed after a failure, or a retry would be reported as a cycle.
            loadingAssets.Remove(key);
        }
    }
}
