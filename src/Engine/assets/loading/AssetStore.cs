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
    private readonly ConcurrentDictionary<(string Path, IAssetLoader Loader), EngineObject> made = [];
    private readonly HashSet<(string Path, IAssetLoader Loader)> unfinished = [];
    private readonly ConcurrentDictionary<(string, IAssetLoader), WeakReference<EngineObject>> released = [];

    /// <summary>Called for every file that can't be loaded. Logs the error by default.</summary>
    public Action<string, Exception> Failed { get; init; } = (path, error) =>
    {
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

    public IReadOnlyList<SceneSource> Scenes => field ??=
        [.. from path in files.Paths.Order(StringComparer.Ordinal)
            where path.EndsWith(AssetEndings.Scene)
            select new SceneSource(Path.GetFileNameWithoutExtension(path), path, () => Load(path))];

    public EngineObject? Load(string path, Type type) =>
        FindLoader(path, type) is { } loader ? Make(path, loader, type) : null;

    /// <summary>Loads all assets of a class whose path matches, sorted by path.</summary>
    public IReadOnlyList<EngineObject> LoadAll(Type type, Predicate<string> matches) =>
        [.. FindAll(type, matches).Select(found => Make(found.Path, found.Loader, type)).OfType<EngineObject>()];

    /// <summary>Destroys all loaded assets.</summary>
    public void DestroyAll()
    {
        foreach (var asset in made.Values)
        {
            EngineObject.DestroyNow(asset);
        }

        made.Clear();
    }

    /// <summary>
    /// Replaces the cache by weak references, so that unused assets can be garbage-collected. Call <see cref="TakeBack"/>
    /// afterwards.
    /// </summary>
    public void Release()
    {
        foreach (var (key, asset) in made)
        {
            released[key] = new WeakReference<EngineObject>(asset);
        }

        made.Clear();
        prepared.Clear();
    }

    public void TakeBack()
    {
        foreach (var (key, reference) in released)
        {
            if (reference.TryGetTarget(out var asset))
            {
                made[key] = asset;
            }
        }

        released.Clear();
    }

    private void Load(string scenePath) => ((SceneLayout?)Load(scenePath, typeof(SceneLayout)))?.Build();

    private bool IsMade((string, IAssetLoader) key) =>
        made.TryGetValue(key, out var asset) && EngineObject.Exists(asset);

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

    private EngineObject? Make(string path, IAssetLoader loader, Type type)
    {
        var asset = Make(path, loader);
        if (asset is not null && !type.IsInstanceOfType(asset))
        {
            EngineLog.Warning($"{name}: '{path}' is of type {asset.GetType().Name}, not {type.Name}.");
            return null;
        }

        return asset;
    }

    private EngineObject? Make(string path, IAssetLoader loader)
    {
        var key = (path, loader);
        if (IsMade(key))
        {
            return made[key];
        }

        if (!unfinished.Add(key))
        {
            Failed(path, new InvalidDataException("it references itself"));
            return null;
        }

        try
        {
            return made[key] = loader.Finish(new AssetFile(this, path), TakePrepared(key));
        }
        catch (Exception error)
        {
            Failed(path, error);
            return null;
        }
        finally
        {
            unfinished.Remove(key);
        }
    }
}
