using FleetEngine;

namespace vorpack;

/// <summary>All scenes together: which is the main one, and whether any is coming or going.</summary>
public partial class Scene
{
    public static Action<Scene>? onSceneLoaded { get; set; }

    public static Action<Scene>? onSceneUnloaded { get; set; }

    /// <summary>The changes of scenes that may still be going on.</summary>
    public static List<SceneLoad> Progressing { get; } = [];

    /// <summary>The paths of the scenes that the application itself carries.</summary>
    public static HashSet<string> scenesInBuild { get; } = [];

    public static Func<string, bool, Scene> Creator { get; set; } = Create;

    /// <summary>The scene that was last loaded in the place of all others.</summary>
    public static Scene? main { get; private set; }

    public static Scene LoadAsync(string assetPath, Action<Scene>? completed = null, bool additive = false)
    {
        ArgumentException.ThrowIfNullOrEmpty(assetPath);
        var scene = CreateInstance(assetPath, additive);
        scene.completed += completed;
        scene.Load();
        return scene;
    }

    /// <summary>Loads a scene that is there in the next frame.</summary>
    public static Scene Load(string assetPath, bool additive = false)
    {
        var scene = CreateInstance(assetPath, additive);
        scene.mustCompleteOnNextFrame = true;
        scene.Load();
        return scene;
    }

    /// <exception cref="FileNotFoundException">Neither a manifest nor the application knows the path.</exception>
    public static Scene CreateInstance(string path, bool additive)
    {
        ArgumentException.ThrowIfNullOrEmpty(path);
        PathManager.GetActualPath(ref path);
        return Creator(path, additive);
    }

    /// <summary>
    /// While it is true, nothing that was loaded is let go of. That includes the time in which the next main scene
    /// waits for its bundles: the one before is still to be seen.
    /// </summary>
    public static bool IsLoadingOrUnloading()
    {
        while (Progressing.Count > 0 && Progressing[0].IsDone)
        {
            Progressing.RemoveAt(0);
        }

        return Progressing.Count > 0 || main is { isDone: false };
    }

    internal static void FindScenesInBuild()
    {
        (main, onSceneLoaded, onSceneUnloaded) = (null, null, null);
        Progressing.Clear();
        scenesInBuild.Clear();
        scenesInBuild.UnionWith(Scenes.Sources.Select(static source => source.Path));
    }

    private static void Follow(SceneLoad? change)
    {
        if (change is not null)
        {
            Progressing.Add(change);
        }
    }

    private static Scene Create(string path, bool additive)
    {
        var mode = additive ? LoadSceneMode.Additive : LoadSceneMode.Single;
        return Versions.Contains(path) ? new BundledScene { pathOrURL = path, loadSceneMode = mode }
            : scenesInBuild.Contains(path) ? new Scene { pathOrURL = path, loadSceneMode = mode }
            : throw new FileNotFoundException($"There is no scene {path}.", path);
    }
}
