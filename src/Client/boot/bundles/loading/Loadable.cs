using FleetEngine;

namespace vorpack;

/// <summary>
/// Base class of everything that can be loaded. Reference-counted: all users share one handle, and each must release it
/// once. Unloading happens in a later frame, while no scene is loading or unloading. Main thread only.
/// </summary>
public abstract partial class Loadable : IWait
{
    private readonly Reference reference = new();
    private int startFrame;
    private double startTime;

    public LoadableStatus status { get; protected set; }

    /// <summary>Path of an asset or scene, path or URL of a bundle, or name of a raw file.</summary>
    public string pathOrURL { get; init; } = "";

    /// <summary>Error message; empty unless loading failed.</summary>
    public string error { get; protected set; } = "";

    /// <summary>Loading progress from 0 to 1.</summary>
    public float progress { get; protected set; }

    /// <summary>Time that loading took, in milliseconds.</summary>
    public float elapsed { get; private set; }

    /// <summary>Number of frames that loading took.</summary>
    public int frames { get; private set; }

    /// <summary>Name of the scene that was shown when loading started.</summary>
    public string loadScene { get; private set; } = "";

    /// <summary>Name of the scene that was shown when the object was unloaded.</summary>
    public string unloadScene { get; private set; } = "";

    public int referenceCount => reference.count;

    public bool isDone =>
        status is LoadableStatus.SuccessToLoad or LoadableStatus.FailedToLoad or LoadableStatus.Unloaded;

    /// <summary>Releases one reference. The object is unloaded after the last one.</summary>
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

    /// <summary>Releases one reference unless loading failed, because a failed load has already released it.</summary>
    internal void ReleaseIfLoaded()
    {
        if (error.Length == 0)
        {
            Release();
        }
    }

    /// <summary>Performs one step of loading. Called every frame until it is done.</summary>
    public void Update()
    {
        try
        {
            OnUpdate();
        }
        catch (Exception exception)
        {
            Finish(exception.Message);
        }
    }

    bool IWait.KeepWaiting() => !isDone;

    /// <summary>Adds a reference. The first one starts to load the object.</summary>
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
        catch (Exception exception)
        {
            // Mark the load as failed, otherwise it would never end.
            Finish(exception.Message);
            throw;
        }
    }

    /// <summary>Blocks until the object is loaded.</summary>
    protected internal virtual void LoadImmediate() =>
        throw new InvalidOperationException($"{GetType().Name} can't be loaded synchronously.");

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

    protected void Finish(string? errorMessage = null)
    {
        error = errorMessage ?? "";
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

        // Notify the waiting callbacks first, because releasing the reference removes them.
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
