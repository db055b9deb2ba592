namespace FleetEngine;

/// <summary>
/// Something that is loaded while frames go on. It is done in a frame after its slow part, which runs on another
/// thread; asking for the result earlier waits for it and finishes at once.
/// </summary>
public sealed class LoadRequest<T> : IWait
    where T : class
{
    private readonly Task work;
    private Func<T?>? finish;
    private T? result;

    /// <param name="work">Runs on another thread and reports how far it is, from 0 to 1.</param>
    /// <param name="finish">Runs on the main thread; both log their own failures.</param>
    internal LoadRequest(Action<Action<float>> work, Func<T?> finish)
    {
        this.finish = finish;
        var mainThread = EngineHost.Current.MainThread;
        this.work = Task.Run(() =>
        {
            work(share => Progress = share * 0.9f);
            mainThread.Post(_ => Complete(), null);
        });
    }

    /// <summary>Told once, on the main thread.</summary>
    public event Action? Completed;

    public float Progress { get; private set; }

    public bool IsDone => finish is null;

    /// <summary>None when it could not be loaded.</summary>
    public T? Result
    {
        get
        {
            Complete();
            return result;
        }
    }

    bool IWait.Advance() => !IsDone;

    private void Complete()
    {
        if (finish is not { } last)
        {
            return;
        }

        work.Wait();
        finish = null;
        result = last();
        Progress = 1f;
        Callbacks.Raise(Completed);
    }
}
