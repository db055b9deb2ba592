using FleetEngine;

namespace vorpack;

/// <summary>
/// The library of the game's assets: which version of the content there is, how it is brought up to date, and how
/// assets are loaded from it by their project paths.
/// </summary>
public static class BundleLibrary
{
    /// <summary>To be run when the engine starts, see <see cref="EngineServices.StartHooks"/>.</summary>
    public static void Start() => Start(EngineHost.Current.Services.Folders);

    /// <summary>
    /// Begins like a new process that finds these folders. What was loaded is let go of, downloads are broken off.
    /// </summary>
    public static void Start(Folders folders)
    {
        Clear();
        PathManager.Begin(folders);
        Scene.FindScenesInBuild();
        Ensure<Updater>();
        Ensure<Downloader>();
    }

    /// <summary>Ends all that the library is doing or holding, and forgets what it knew.</summary>
    internal static void Clear()
    {
        Download.ClearAllDownloads();
        Loadable.ClearAll();
        Operation.ClearAll();
        AsyncUpdate.ClearAll();
        Versions.Clear();
    }

    private static void Ensure<T>()
        where T : Component, new()
    {
        if (SceneObject.Find(typeof(T).Name)?.GetComponent<T>() is null)
        {
            new SceneObject(typeof(T).Name).AddComponent<T>();
        }
    }
}
