using FleetEngine;
using Orv;

namespace vorpack;

/// <summary>
/// Handle of an asset, identified by its project path and shared by all users. The first load decides its type. Main thread
/// only.
/// </summary>
public abstract class Asset : Loadable
{
    private const string PersistentListPath = "Assets/Res/Data/PersistentAssets.json";

    /// <summary>
    /// Raised once when loading ends, whether it succeeded or failed. For an asset that is already loaded, raised in the
    /// next frame.
    /// </summary>
    public Action<Asset>? completed;

    /// <summary>Assets that Lua scripts keep loaded. This class only provides the list and doesn't use it.</summary>
    private static readonly List<string> persistentPaths = [];

    /// <summary>Paths of the persistent assets in the form that appears in bundle file names.</summary>
    private static readonly List<string> persistentBundleNames = [];

    /// <summary>Handles of all assets in use, by path.</summary>
    public static Dictionary<string, Asset> Cache { get; } = [];

    public static Func<string, Type, Asset> Creator { get; set; } = BundledAsset.Create;

    /// <summary>The loaded asset. Null until loading ends, or if it failed.</summary>
    public EngineObject? asset { get; protected set; }

    /// <summary>The asset and its parts. Null unless loaded with <see cref="LoadWithSubAssets"/>.</summary>
    public EngineObject[]? subAssets { get; protected set; }

    public required Type type { get; init; }

    public bool isSubAssets { get; private set; }

    /// <summary>Completes when loading ends, whether it succeeded or failed.</summary>
    public Task Task => isDone ? Task.CompletedTask : Callbacks.WaitForNextCall(ref completed);

    /// <summary>Loads an asset synchronously. Returns null if no manifest contains it.</summary>
    /// <param name="ignoreError">True to log no error if no manifest contains the path.</param>
    public static Asset? Load(string path, Type type, bool ignoreError = false)
    {
        var handle = LoadInternal(path, type, null, ignoreError);
        handle?.LoadImmediate();
        return handle;
    }

    /// <summary>Loads an asset over several frames. Returns null if no manifest contains it.</summary>
    public static Asset? LoadAsync(string path, Type type, Action<Asset>? onCompleted = null) =>
        LoadInternal(path, type, onCompleted);

    /// <summary>Loads an asset synchronously with all its parts, such as the sprites of a sprite sheet.</summary>
    public static Asset? LoadWithSubAssets(string path, Type type)
    {
        var handle = LoadWithSubAssetsAsync(path, type);
        handle?.LoadImmediate();
        return handle;
    }

    public static Asset? LoadWithSubAssetsAsync(string path, Type type)
    {
        var handle = LoadInternal(path, type);
        if (handle is { referenceCount: 1 })
        {
            handle.isSubAssets = true;
        }

        return handle;
    }

    /// <summary>Creates a handle that isn't shared.</summary>
    public static Asset CreateInstance(string path, Type type)
    {
        ArgumentException.ThrowIfNullOrEmpty(path);
        return Creator(path, type);
    }

    /// <summary>Returns true if a manifest contains the path. Doesn't load anything.</summary>
    public static bool IsAssetExist(string path)
    {
        PathManager.GetActualPath(ref path);
        return Versions.Contains(path);
    }

    public static void InitPersistentAssets()
    {
        if (Load(PersistentListPath, typeof(TextAsset))?.asset is not TextAsset listFile)
        {
            return;
        }

        ClearPersistentAssets(); // the list is read again at every startup
        foreach (var path in JsonHelper.FromJson<string[]>(listFile.Text) ?? [])
        {
            persistentPaths.Add(path);
            persistentBundleNames.Add(path.Replace(" ", "").Replace('/', '_').Replace('.', '_').ToLowerInvariant());
        }
    }

    public static bool IsPersistentAsset(string path) =>
        persistentPaths.Contains(path) || persistentBundleNames.Exists(path.Contains);

    public static void ClearPersistentAssets()
    {
        persistentPaths.Clear();
        persistentBundleNames.Clear();
    }

    protected void OnLoaded(EngineObject? loadedAsset)
    {
        asset = loadedAsset;
        Finish(loadedAsset is null ? "asset == null" : null);
    }

    protected override void OnComplete() => Callbacks.RaiseOnce(ref completed, this);

    protected override void OnUnused() => completed = null;

    protected override void OnUnload() => Cache.Remove(pathOrURL);

    private static Asset? LoadInternal(
        string path, Type type, Action<Asset>? onCompleted = null, bool ignoreError = false)
    {
        PathManager.GetActualPath(ref path);
        if (!Versions.Contains(path))
        {
            if (!ignoreError)
            {
                Logger.E("FileNotFoundException {0}", path);
            }

            return null;
        }

        if (!Cache.TryGetValue(path, out var handle))
        {
            Cache[path] = handle = Creator(path, type);
        }

        handle.completed += onCompleted;
        handle.Load();
        return handle;
    }
}
