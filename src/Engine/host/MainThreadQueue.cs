namespace FleetEngine;

/// <summary>
/// Queues work from any thread for the main thread, which runs it once a frame. Also the main thread's synchronisation
/// context, so that async methods continue there after an await.
/// </summary>
public sealed class MainThreadQueue : SynchronizationContext
{
    private readonly Lock queueLock = new();
    private int mainThreadId = Environment.CurrentManagedThreadId;
    private List<(SendOrPostCallback Work, object? State)> queuedWork = [];
    private List<(SendOrPostCallback Work, object? State)> runningWork = [];

    public bool IsMainThread => Environment.CurrentManagedThreadId == mainThreadId;

    public void Post(Action work) => Post(static state => ((Action)state!)(), work);

    public override void Post(SendOrPostCallback d, object? state)
    {
        lock (queueLock)
        {
            queuedWork.Add((d, state));
        }
    }

    /// <summary>
    /// Runs the work immediately on the main thread. On other threads, blocks until the main thread has run it. Rethrows
    /// its exceptions.
    /// </summary>
    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsMainThread)
        {
            d(state);
            return;
        }

        var completion = new TaskCompletionSource();
        Post(() =>
        {
            try
            {
                d(state);
                completion.SetResult();
            }
            catch (Exception error)
            {
                completion.SetException(error);
            }
        });
        completion.Task.GetAwaiter().GetResult();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Makes the calling thread the main thread. The previous one must have finished its work.</summary>
    public void UseCurrentThread()
    {
        mainThreadId = Environment.CurrentManagedThreadId;
        SetSynchronizationContext(this);
    }

    /// <summary>Runs the work that is queued now. Work added meanwhile runs in the next frame.</summary>
    internal void RunQueuedWork()
    {
        lock (queueLock)
        {
            (queuedWork, runningWork) = (runningWork, queuedWork);
        }

        foreach (var (work, state) in runningWork)
        {
            try
            {
                work(state);
            }
            catch (Exception error)
            {
                EngineLog.Exception(error);
            }
        }

        runningWork.Clear();
    }
}
