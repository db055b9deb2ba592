using FleetEngine;

namespace vorpack;

public partial class Scene
{
    public static Action<Scene>? onSceneLoaded { get; set; }

    public static Action<Scene>? onSceneUnloaded { get; set; }

    /// <summary>Started scene loads and unloads. Ended ones are removed later.</summary>
    public static List<SceneLoadOperation> Progressing { get; } = [];

    /// <summary>Paths of the scenes built into the application.</summary>
    public static HashSet<string> scenesInBuild { get; } = [];

    public static Func<string, bool, Scene> Creator { get; set; } = Create;

    /// <summary>The last scene that was loaded non-additively.</summary>
    public static Scene? main { get; private set; }

    public static Scene LoadAsync(string assetPath, Action<Scene>? onCompleted = null, bool isAdditive = false)
    {
        ArgumentException.ThrowIfNullOrEmpty(assetPath);
        var scene = CreateInstance(assetPath, isAdditive);
        scene.completed += onCompleted;
        scene.Load();
        return scene;
    }

    /// <summary>Loads a scene synchronously in the next frame.</summary>
    public static Scene Load(string assetPath, bool isAdditive = false)
    {
        var scene = CreateInstance(assetPath, isAdditive);
        scene.mustCompleteOnNextFrame = true;
        scene.Load();
        return scene;
    }

    /// <summary>Creates the handle of a scene without loading it.</summary>
    /// <exception cref="FileNotFoundException">Neither a manifest nor the application contains the path.</exception>
    public static Scene CreateInstance(string path, bool isAdditive)
    {
        ArgumentException.ThrowIfNullOrEmpty(path);
        PathManager.GetActualPath(ref path);
        return Creator(path, isAdditive);
    }

    /// <summary>
    /// True while a scene is loading or unloading. No assets are unloaded during that time, because the previous scene
    /// stays visible until the bundles of the next one are loaded.
    /// </summary>
    public static bool IsLoadingOrUnloading()
    {
        while (Progressing.Count > 0 && Progressing[0].IsDone)
        {
            Progressing.RemoveAt(0);
        }

        return Progressing.Count > 0 || main is { isDone: false };
    }

    internal static void RefreshScenesInBuild()
    {
        (main, onSceneLoaded, onSceneUnloaded) = (null, null, null);
        Progressing.Clear();
        scenesInBuild.Clear();
        scenesInBuild.UnionWith(Scenes.Sources.Select(static source => source.Path));
    }

    private static void AddSceneLoad(SceneLoadOperation? sceneLoad)
    {
        if (sceneLoad is not null)
        {
            Progressing.Add(sceneLoad);
        }
    }

    private static Scene Create(string path, bool isAdditive)
    {
        var mode = isAdditive ? LoadSceneMode.Additive : LoadSceneMode.Single;
        return Versions.Contains(path) ? new BundledScene { pathOrURL = path, loadSceneMode = mode }
            : scenesInBuild.Contains(path) ? new Scene { pathOrURL = path, loadSceneMode = mode }
            : throw new FileNotFoundException($"There is no scene {path}.", path);
    }
}
