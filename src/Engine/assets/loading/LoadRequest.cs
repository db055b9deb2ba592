namespace FleetEngine;

/// <summary>
/// An asynchronous load. The slow part runs on another thread, the rest on the main thread in a later frame. Reading
/// <see cref="Result"/> earlier blocks until loading is done.
/// </summary>
public sealed class LoadRequest<T> : IWait
    where T : class
{
    private readonly Task task;
    private Func<T?>? finish;
    private T? result;

    /// <param name="work">Runs on another thread. Calls its parameter with the progress from 0 to 1.</param>
    /// <param name="finish">
    /// Runs on the main thread and returns the result. Both functions must log their own errors.
    /// </param>
    internal LoadRequest(Action<Action<float>> work, Func<T?> finish)
    {
        this.finish = finish;
        var mainThread = EngineHost.Current.MainThread;
        this.task = Task.Run(() =>
        {
            work(fraction => Progress = fraction * 0.9f);
            mainThread.Post(_ => CompleteLoad(), null);
        });
    }

    /// <summary>Raised once on the main thread when loading has ended, also if it failed.</summary>
    public event Action? Completed;

    public float Progress { get; private set; }

    public bool IsDone => finish is null;

    /// <summary>The loaded object. Null if loading failed.</summary>
    public T? Result
    {
        get
        {
            CompleteLoad();
            return result;
        }
    }

    bool IWait.KeepWaiting() => !IsDone;

    private void CompleteLoad()
    {
        if (finish is not { } finishAction)
        {
            return;
        }

        task.Wait();
        finish = null;
        result = finishAction();
        Progress = 1f;
        Callbacks.Raise(Completed);
    }
}
