using FleetEngine;

namespace Orv;

/// <summary>
/// Loads assets by path. Each asset is referenced once, until <see cref="UnloadAsset"/> or <see cref="Destroy"/>, however
/// often it is loaded. Main thread only.
/// </summary>
public static class VorpackLoader
{
    private static readonly Dictionary<string, vorpack.Asset> assetHandles = [];

    static VorpackLoader() => Game.Closing += Destroy;

    /// <summary>
    /// Loads an asset synchronously. Returns null and logs an error if it doesn't exist. Returns null if it has another
    /// type.
    /// </summary>
    public static T? LoadAsset<T>(string path)
        where T : EngineObject
    {
        try
        {
            if (!assetHandles.TryGetValue(path, out var handle))
            {
                handle = vorpack.Asset.Load(path, typeof(T))
                    ?? throw new FileNotFoundException($"There is no asset {path}.", path);
                StoreHandle(path, handle);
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
    /// Loads an asset over several frames; immediately if it is already loaded. The token is only checked at the start, so
    /// check it again after awaiting the task.
    /// </summary>
    /// <exception cref="FileNotFoundException">No manifest contains the path.</exception>
    /// <exception cref="InvalidOperationException">The token was already cancelled.</exception>
    public static OrvTask<T?> LoadAssetAsync<T>(string path, OrvCancellationToken? cancelToken = null)
        where T : EngineObject
    {
        if (cancelToken.IsCancel())
        {
            throw new InvalidOperationException($"The load of {path} was cancelled before it started.");
        }

        var task = OrvTask<T?>.Create(fromPool: true);
        if (assetHandles.TryGetValue(path, out var cachedHandle))
        {
            task.SetResult(cachedHandle.asset as T);
            return task;
        }

        var handle = vorpack.Asset.LoadAsync(path, typeof(T), loadedHandle =>
        {
            // Do this before continuing the awaiting code, which may load the same asset.
            StoreHandle(path, loadedHandle);
            task.SetResult(loadedHandle.asset as T);
        });
        return handle is null ? throw new FileNotFoundException($"There is no asset {path}.", path) : task;
    }

    /// <summary>Returns the content of a file that is stored as an asset.</summary>
    /// <exception cref="FileNotFoundException">The file can't be loaded.</exception>
    public static byte[] LoadBytes(string path) => LoadTextAsset(path).Bytes;

    /// <inheritdoc cref="LoadBytes"/>
    public static string LoadText(string path) => LoadTextAsset(path).Text;

    public static bool IsLoaded(string path) => assetHandles.ContainsKey(path);

    public static void UnloadAsset(string path)
    {
        if (assetHandles.Remove(path, out var handle))
        {
            handle.Release();
        }
    }

    /// <summary>Does nothing. Scenes are released by the code that loads them.</summary>
    public static void UnLoadScene(string path)
    {
    }

    /// <summary>Releases all assets that were loaded through this class.</summary>
    public static void Destroy()
    {
        foreach (var handle in assetHandles.Values)
        {
            handle.Release();
        }

        assetHandles.Clear();
    }

    private static TextAsset LoadTextAsset(string path) =>
        LoadAsset<TextAsset>(path) ?? throw new FileNotFoundException($"There is no file {path}.", path);

    /// <summary>Keeps one reference per asset. Failed loads aren't kept, so the next call tries again.</summary>
    private static void StoreHandle(string path, vorpack.Asset handle)
    {
        if (handle.asset is not null && !assetHandles.TryAdd(path, handle))
        {
            handle.Release();
        }
    }
}
