using FleetEngine;

namespace vorpack;

/// <summary>
/// Entry point of the asset library, which manages content versions, downloads updates and loads assets from bundles by
/// project path.
/// </summary>
public static class BundleLibrary
{
    /// <summary>
    /// Starts the library with the engine's folders. Called at engine startup; see <see
    /// cref="EngineServices.StartHooks"/>.
    /// </summary>
    public static void Start() => Start(EngineHost.Current.Services.Folders);

    /// <summary>Restarts the library with these folders. Releases all assets and cancels downloads.</summary>
    public static void Start(Folders folders)
    {
        Clear();
        PathManager.Begin(folders);
        Scene.RefreshScenesInBuild();
        CreateIfMissing<Updater>();
        CreateIfMissing<Downloader>();
    }

    /// <summary>Stops all operations, releases all assets and resets the state.</summary>
    internal static void Clear()
    {
        Download.ClearAllDownloads();
        Loadable.ClearAll();
        Operation.ClearAll();
        AsyncUpdate.ClearAll();
        Versions.Clear();
    }

    private static void CreateIfMissing<T>()
        where T : Component, new()
    {
        if (SceneObject.Find(typeof(T).Name)?.GetComponent<T>() is null)
        {
            new SceneObject(typeof(T).Name).AddComponent<T>();
        }
    }
}
