using FleetEngine;

namespace Orv;

/// <summary>
/// Assets for the framework by their paths. The first load takes a reference that is held until
/// <see cref="UnloadAsset"/> or <see cref="Destroy"/>, so callers count nothing. Main thread only.
/// </summary>
public static class VorpackLoader
{
    private static readonly Dictionary<string, vorpack.Asset> assetRequestDic = [];

    static VorpackLoader() => Game.Closing += Destroy;

    /// <summary>
    /// Loads an asset within the call; none, with an error in the log, when there is none of this class.
    /// </summary>
    public static T? LoadAsset<T>(string path)
        where T : EngineObject
    {
        try
        {
            if (!assetRequestDic.TryGetValue(path, out var handle))
            {
                handle = vorpack.Asset.Load(path, typeof(T))
                    ?? throw new FileNotFoundException($"There is no asset {path}.", path);
                Keep(path, handle);
            }

            return handle.asset as T;
        }
        catch (Exception exception)
        {
            Log.Error(exception);
            return null;
        }
    }

    /// <summary>
    /// Loads an asset over some frames; at once when it is there. The token is looked at in this call only: who awaits
    /// the task asks it again.
    /// </summary>
    /// <exception cref="FileNotFoundException">No manifest lists the path.</exception>
    /// <exception cref="InvalidOperationException">The token is cancelled already.</exception>
    public static OrvTask<T?> LoadAssetAsync<T>(string path, OrvCancellationToken? cancelToken = null)
        where T : EngineObject
    {
        if (cancelToken.IsCancel())
        {
            throw new InvalidOperationException($"The load of {path} was cancelled before it began.");
        }

        var task = OrvTask<T?>.Create(fromPool: true);
        if (assetRequestDic.TryGetValue(path, out var known))
        {
            task.SetResult(known.asset as T);
            return task;
        }

        var handle = vorpack.Asset.LoadAsync(path, typeof(T), loaded =>
        {
            // Before the waiting code goes on, which may ask for the same asset.
            Keep(path, loaded);
            task.SetResult(loaded.asset as T);
        });
        return handle is null ? throw new FileNotFoundException($"There is no asset {path}.", path) : task;
    }

    /// <summary>The content of a file that is an asset as it is.</summary>
    /// <exception cref="FileNotFoundException">It can't be loaded.</exception>
    public static byte[] LoadBytes(string path) => LoadFile(path).Bytes;

    /// <inheritdoc cref="LoadBytes"/>
    public static string LoadText(string path) => LoadFile(path).Text;

    public static bool IsLoaded(string path) => assetRequestDic.ContainsKey(path);

    public static void UnloadAsset(string path)
    {
        if (assetRequestDic.Remove(path, out var handle))
        {
            handle.Release();
        }
    }

    /// <summary>Scenes are let go of by those who load them.</summary>
    public static void UnLoadScene(string path)
    {
    }

    /// <summary>Lets go of everything, for all who load through this class.</summary>
    public static void Destroy()
    {
        foreach (var handle in assetRequestDic.Values)
        {
            handle.Release();
        }

        assetRequestDic.Clear();
    }

    private static TextAsset LoadFile(string path) =>
        LoadAsset<TextAsset>(path) ?? throw new FileNotFoundException($"There is no file {path}.", path);

    /// <summary>Holds an asset once, and one that failed not at all: the next one who asks tries again.</summary>
    private static void Keep(string path, vorpack.Asset handle)
    {
        if (handle.asset is not null && !assetRequestDic.TryAdd(path, handle))
        {
            handle.Release();
        }
    }
}
