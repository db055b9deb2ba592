using FleetEngine;

namespace vorpack;

/// <summary>
/// A scene that is loaded in the place of all others, or beside them. Loading another one in their place releases it.
/// Main thread only.
/// </summary>
public partial class Scene : Loadable
{
    private SceneLoad? load;

    /// <summary>The main scene beside which this one was loaded.</summary>
    private Scene? neighbour;

    /// <summary>Told once each, when the load has ended, well or not.</summary>
    public Action<Scene>? completed;

    /// <summary>Told in every frame while a scene of the application itself is being loaded.</summary>
    public Action<Scene>? updated;

    /// <summary>The scenes that were loaded beside this one.</summary>
    public List<Scene> additives { get; } = [];

    public LoadSceneMode loadSceneMode { get; init; }

    public string sceneName => Path.GetFileNameWithoutExtension(pathOrURL);

    /// <summary>Switch it off to have the scene ready, but not shown; it then counts as loaded.</summary>
    public bool allowSceneActivation
    {
        get;
        set
        {
            field = value;
            load?.AllowActivation = value;
        }
    } = true;

    /// <summary>Ends with the load, well or not.</summary>
    public Task Task => isDone ? Task.CompletedTask : Callbacks.Await(ref completed);

    /// <summary>Whether the scene is loaded without regard to how long that takes.</summary>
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
        Callbacks.Tell(ref completed, this);
    }

    protected override void OnUnused() => completed = null;

    protected override void OnUnload()
    {
        if (loadSceneMode == LoadSceneMode.Additive)
        {
            neighbour?.additives.Remove(this);

            // A new main scene has taken the place of both, and may have the same path.
            if (error.Length == 0 && neighbour == main && Scenes.All.Any(scene => scene.Path == pathOrURL))
            {
                Follow(Scenes.UnloadAsync(pathOrURL));
            }
        }
        else
        {
            additives.ForEach(static scene => scene.Release());
            additives.Clear();
        }

        Callbacks.Raise(onSceneUnloaded, this);
    }

    /// <summary>Takes the place of the main scene, or one beside it.</summary>
    protected void PrepareToLoad()
    {
        if (loadSceneMode == LoadSceneMode.Additive)
        {
            neighbour = main;
            neighbour?.additives.Add(this);
            return;
        }

        main?.Release();
        main = this;
    }

    protected void LoadScene()
    {
        load = Scenes.LoadAsync(pathOrURL, loadSceneMode == LoadSceneMode.Additive);
        load?.AllowActivation = allowSceneActivation;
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
}
