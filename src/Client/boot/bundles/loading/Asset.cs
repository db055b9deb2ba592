using FleetEngine;

namespace vorpack;

/// <summary>
/// An asset of the game by its project path, with one handle for all who ask. The first one decides its class. Main
/// thread only.
/// </summary>
public abstract partial class Asset : Loadable
{
    /// <summary>Told once each, when the load has ended, well or not; for a loaded asset in the next frame.</summary>
    public Action<Asset>? completed;

    /// <summary>By path.</summary>
    public static Dictionary<string, Asset> Cache { get; } = [];

    public static Func<string, Type, Asset> Creator { get; set; } = BundledAsset.Create;

    /// <summary>None until it is loaded, and when it could not be.</summary>
    public EngineObject? asset { get; protected set; }

    /// <summary>The asset and its parts, when they were asked for.</summary>
    public EngineObject[]? subAssets { get; protected set; }

    public required Type type { get; init; }

    public bool isSubAssets { get; private set; }

    /// <summary>Ends with the load, well or not.</summary>
    public Task Task => isDone ? Task.CompletedTask : Callbacks.Await(ref completed);

    /// <summary>Loads an asset within the call; none when no manifest lists it.</summary>
    /// <param name="ignoreError">Whether to be silent about that.</param>
    public static Asset? Load(string path, Type type, bool ignoreError = false)
    {
        var handle = LoadInternal(path, type, null, ignoreError);
        handle?.LoadImmediate();
        return handle;
    }

    /// <summary>Loads an asset over some frames; none when no manifest lists it.</summary>
    public static Asset? LoadAsync(string path, Type type, Action<Asset>? completed = null) =>
        LoadInternal(path, type, completed);

    /// <summary>The same with all parts of the asset, such as the pictures of a sheet.</summary>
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

    /// <summary>A handle that nobody shares.</summary>
    public static Asset CreateInstance(string path, Type type)
    {
        ArgumentException.ThrowIfNullOrEmpty(path);
        return Creator(path, type);
    }

    /// <summary>Whether a manifest lists the path; nothing is loaded.</summary>
    public static bool IsAssetExist(string path)
    {
        PathManager.GetActualPath(ref path);
        return Versions.Contains(path);
    }

    protected void OnLoaded(EngineObject? loaded)
    {
        asset = loaded;
        Finish(loaded is null ? "asset == null" : null);
    }

    protected override void OnComplete() => Callbacks.Tell(ref completed, this);

    protected override void OnUnused() => completed = null;

    protected override void OnUnload() => Cache.Remove(pathOrURL);

    private static Asset? LoadInternal(
        string path, Type type, Action<Asset>? completed = null, bool ignoreError = false)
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

        handle.completed += completed;
        handle.Load();
        return handle;
    }
}
