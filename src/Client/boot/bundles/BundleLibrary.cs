using FleetEngine;

namespace vorpack;

/// <summary>
/// The library of the game's assets: which version of the content there is, how it is brought up to date, and how assets
/// are loaded from it by their project paths.
/// </summary>
public static class BundleLibrary
{
    /// <summary>To be run when the engine starts, see <see cref="EngineServices.StartHooks"/>.</summary>
    public static void Start()
    {
        PathManager.Begin();
        Versions.Clear();
        Scene.FindScenesInBuild();
        Ensure<Updater>();
        Ensure<Downloader>();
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
