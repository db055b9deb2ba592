using FleetEngine;

namespace vorpack;

/// <summary>
/// Something that is loaded, or on its way. All who ask for the same thing share one handle; each of them releases it
/// once, and it is let go of in a frame in which nobody holds it and no scene is changing. Main thread only.
/// </summary>
public abstract partial class Loadable : IWait
{
    private readonly Reference reference = new();
    private int startFrame;
    private double startTime;

    public LoadableStatus status { get; protected set; }

    /// <summary>
    /// What is loaded: the path of an asset or a scene, a bundle's file or address, the name of a raw file.
    /// </summary>
    public string pathOrURL { get; init; } = "";

    /// <summary>Empty unless it failed.</summary>
    public string error { get; protected set; } = "";

    /// <summary>0 to 1.</summary>
    public float progress { get; protected set; }

    /// <summary>Milliseconds from the start to the end of the load.</summary>
    public float elapsed { get; private set; }

    /// <summary>Frames from the start to the end of the load.</summary>
    public int frames { get; private set; }

    /// <summary>The scene in which the load was started.</summary>
    public string loadScene { get; private set; } = "";

    /// <summary>The scene in which it was let go of.</summary>
    public string unloadScene { get; private set; } = "";

    public int referenceCount => reference.count;

    public bool isDone =>
        status is LoadableStatus.SuccessToLoad or LoadableStatus.FailedToLoad or LoadableStatus.Unloaded;

    /// <summary>Gives back one reference.</summary>
    public void Release()
    {
        if (reference.unused)
        {
            return;
        }

        reference.Release();
        if (reference.unused)
        {
            Unused.Add(this);
            OnUnused();
        }
    }

    /// <summary>
    /// The same for those who hold it on behalf of others. A failed load has given back their reference already.
    /// </summary>
    internal void ReleaseIfLoaded()
    {
        if (error.Length == 0)
        {
            Release();
        }
    }

    /// <summary>Takes it one step further.</summary>
    public void Update()
    {
        try
        {
            OnUpdate();
        }
        catch (Exception problem)
        {
            Finish(problem.Message);
        }
    }

    bool IWait.Advance() => !isDone;

    /// <summary>Takes a reference, and starts the load unless somebody else has.</summary>
    protected internal void Load()
    {
        if (status != LoadableStatus.Wait && reference.unused)
        {
            Unused.Remove(this);
        }

        reference.Retain();
        Loading.Add(this);
        if (status != LoadableStatus.Wait)
        {
            return;
        }

        loadScene = Scenes.Current.Name;
        Callbacks.Raise(onLoad, this);
        (status, progress, startTime, startFrame) = (LoadableStatus.Loading, 0f, Clock.RealNow, Clock.Frame);
        try
        {
            OnLoad();
        }
        catch (Exception problem)
        {
            // The handle must not wait for ever for what was never started.
            Finish(problem.Message);
            throw;
        }
    }

    /// <summary>Has it done when the call returns.</summary>
    protected internal virtual void LoadImmediate() =>
        throw new InvalidOperationException($"{GetType().Name} can't be loaded at once.");

    protected virtual void OnLoad()
    {
    }

    protected virtual void OnUpdate()
    {
    }

    protected virtual void OnComplete()
    {
    }

    protected virtual void OnUnused()
    {
    }

    protected virtual void OnUnload()
    {
    }

    protected void Finish(string? problem = null)
    {
        error = problem ?? "";
        status = error.Length == 0 ? LoadableStatus.SuccessToLoad : LoadableStatus.FailedToLoad;
        progress = 1f;
    }

    private void Complete()
    {
        if (elapsed == 0)
        {
            elapsed = (float)((Clock.RealNow - startTime) * 1000);
            frames = Clock.Frame - startFrame;
        }

        if (status != LoadableStatus.FailedToLoad)
        {
            OnComplete();
            return;
        }

        // Those who wait are told before the reference of the one who asked is given back, which forgets them.
        Logger.E("Unable to load {0} {1} with error: {2}", GetType().Name, pathOrURL, error);
        OnComplete();
        Release();
    }

    private void Unload()
    {
        if (status != LoadableStatus.Unloaded)
        {
            unloadScene = Scenes.Current.Name;
            Callbacks.Raise(onUnloaded, this);
            OnUnload();
            status = LoadableStatus.Unloaded;
        }
    }
}
