using FleetEngine;

namespace vorpack;

/// <summary>Handle of a scene. Loading a scene non-additively releases the previous main scene. Main thread only.</summary>
public partial class Scene : Loadable
{
    private SceneLoadOperation? sceneLoad;

    /// <summary>Main scene that this additive scene belongs to.</summary>
    private Scene? mainScene;

    /// <summary>Raised once when loading ends, whether it succeeded or failed.</summary>
    public Action<Scene>? completed;

    /// <summary>Raised every frame while a built-in scene is loading.</summary>
    public Action<Scene>? updated;

    /// <summary>Scenes that were loaded in addition to this main scene, and are released with it.</summary>
    public List<Scene> additives { get; } = [];

    public LoadSceneMode loadSceneMode { get; init; }

    public string sceneName => Path.GetFileNameWithoutExtension(pathOrURL);

    /// <summary>False to load the scene without showing it. It then counts as loaded.</summary>
    public bool allowSceneActivation
    {
        get;
        set
        {
            field = value;
            sceneLoad?.AllowActivation = value;
        }
    } = true;

    /// <summary>Completes when loading ends, whether it succeeded or failed.</summary>
    public Task Task => isDone ? Task.CompletedTask : Callbacks.WaitForNextCall(ref completed);

    /// <summary>True to load synchronously in the next frame, however long that takes.</summary>
    protected bool mustCompleteOnNextFrame { get; private set; }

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
            Callbacks.Raise(updated, this);
        }
    }

    protected override void OnComplete()
    {
        Callbacks.Raise(onSceneLoaded, this);
        Callbacks.RaiseOnce(ref completed, this);
    }

    protected override void OnUnused() => completed = null;

    protected override void OnUnload()
    {
        if (loadSceneMode == LoadSceneMode.Additive)
        {
            mainScene?.additives.Remove(this);

            // If another main scene was loaded, it has already replaced this one. Don't unload by path then: a newer scene
            // may have the same path.
            if (error.Length == 0 && mainScene == main && Scenes.All.Any(scene => scene.Path == pathOrURL))
            {
                AddSceneLoad(Scenes.UnloadAsync(pathOrURL));
            }
        }
        else
        {
            additives.ForEach(static scene => scene.Release());
            additives.Clear();
        }

        Callbacks.Raise(onSceneUnloaded, this);
    }

    /// <summary>Registers this scene as the main scene, or as an additive one of it.</summary>
    protected void PrepareToLoad()
    {
        if (loadSceneMode == LoadSceneMode.Additive)
        {
            mainScene = main;
            mainScene?.additives.Add(this);
            return;
        }

        main?.Release();
        main = this;
    }

    protected void LoadScene()
    {
        sceneLoad = Scenes.LoadAsync(pathOrURL, loadSceneMode == LoadSceneMode.Additive);
        sceneLoad?.AllowActivation = allowSceneActivation;
        AddSceneLoad(sceneLoad);
        if (mustCompleteOnNextFrame)
        {
            Finish(sceneLoad is null ? "operation == null" : null);
        }
    }

    protected void UpdateLoading()
    {
        if (sceneLoad is null)
        {
            Finish("operation == null");
            return;
        }

        progress = 0.5f + sceneLoad.Progress * 0.5f;
        if (allowSceneActivation ? sceneLoad.IsDone : sceneLoad.Progress >= 0.9f)
        {
            Finish();
        }
    }
}
