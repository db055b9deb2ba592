using FleetEngine;

namespace vorpack;

/// <summary>
/// A scene that is loaded in the place of all others, or beside them. Loading another one in their place releases it.
/// Main thread only.
/// </summary>
public class Scene : Loadable
{
    private bool _allowSceneActivation = true;
    private SceneLoad? load;

    /// <summary>Told once each, when the load has ended, well or not.</summary>
    public Action<Scene>? completed;

    /// <summary>Told in every frame while a scene of the application itself is being loaded.</summary>
    public Action<Scene>? updated;

    public static Action<Scene>? onSceneLoaded { get; set; }

    public static Action<Scene>? onSceneUnloaded { get; set; }

    /// <summary>The changes of scenes that may still be going on.</summary>
    public static List<SceneLoad> Progressing { get; } = [];

    /// <summary>The paths of the scenes that the application itself carries.</summary>
    public static HashSet<string> scenesInBuild { get; } = [];

    public static Func<string, bool, Scene> Creator { get; set; } = Create;

    /// <summary>The scene that was last loaded in the place of all others.</summary>
    public static Scene? main { get; private set; }

    /// <summary>The scenes that were loaded beside this one.</summary>
    public List<Scene> additives { get; } = [];

    public LoadSceneMode loadSceneMode { get; init; }

    public string sceneName => Path.GetFileNameWithoutExtension(pathOrURL);

    /// <summary>Switch it off to have the scene ready, but not shown; it then counts as loaded.</summary>
    public bool allowSceneActivation
    {
        get => _allowSceneActivation;
        set
        {
            _allowSceneActivation = value;
            if (load is not null)
            {
                load.AllowActivation = value;
            }
        }
    }

    /// <summary>Ends with the load, well or not.</summary>
    public Task Task => isDone ? Task.CompletedTask : Callbacks.Await(ref completed);

    /// <summary>Whether the scene is loaded without regard to how long that takes.</summary>
    protected bool mustCompleteOnNextFrame { get; private set; }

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
    /// While it is true, nothing that was loaded is let go of. That includes the time in which the next main scene waits for
    /// its bundles: the one before is still to be seen.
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

    protected override void OnLoad()
    {
        PrepareToLoad();
        LoadScene();
    }

    protected override void OnUpdate()
    {
        if (status == LoadableStatus.Loading)
        {
            UpdateLoading();
            updated?.Invoke(this);
        }
    }

    protected override void OnComplete()
    {
        onSceneLoaded?.Invoke(this);
        Callbacks.Tell(ref completed, this);
    }

    protected override void OnUnused() => completed = null;

    protected override void OnUnload()
    {
        if (loadSceneMode == LoadSceneMode.Additive)
        {
            main?.additives.Remove(this);
            if (error.Length == 0 && Scenes.All.Any(scene => scene.Path == pathOrURL))
            {
                Follow(Scenes.UnloadAsync(pathOrURL));
            }
        }
        else
        {
            additives.ForEach(static scene => scene.Release());
            additives.Clear();
        }

        onSceneUnloaded?.Invoke(this);
    }

    /// <summary>Takes the place of the main scene, or one beside it.</summary>
    protected void PrepareToLoad()
    {
        if (loadSceneMode == LoadSceneMode.Additive)
        {
            main?.additives.Add(this);
            return;
        }

        main?.Release();
        main = this;
    }

    protected void LoadScene()
    {
        load = Scenes.LoadAsync(pathOrURL, loadSceneMode == LoadSceneMode.Additive);
        allowSceneActivation = _allowSceneActivation;
        Follow(load);
        if (mustCompleteOnNextFrame)
        {
            Finish(load is null ? "operation == null" : null);
        }
    }

    protected void UpdateLoading()
    {
        if (load is null)
        {
            Finish("operation == null");
            return;
        }

        progress = 0.5f + load.Progress * 0.5f;
        if (allowSceneActivation ? load.IsDone : load.Progress >= 0.9f)
        {
            Finish();
        }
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
