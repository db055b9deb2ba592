namespace FleetEngine;

/// <summary>
/// Queues work from any thread for the main thread, which runs it once a frame. Also the main thread's synchronisation
/// context, so that async methods continue there after an await.
/// </summary>
public sealed class MainThreadQueue : SynchronizationContext
{
    private readonly Lock gate = new();
    private int mainThread = Environment.CurrentManagedThreadId;
    private List<(SendOrPostCallback Work, object? State)> waiting = [];
    private List<(SendOrPostCallback Work, object? State)> running = [];

    public bool IsMainThread => Environment.CurrentManagedThreadId == mainThread;

    public void Post(Action work) => Post(static state => ((Action)state!)(), work);

    public override void Post(SendOrPostCallback d, object? state)
    {
        lock (gate)
        {
            waiting.Add((d, state));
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

        var done = new TaskCompletionSource();
        Post(() =>
        {
            try
            {
                d(state);
                done.SetResult();
            }
            catch (Exception error)
            {
                done.SetException(error);
            }
        });
        done.Task.GetAwaiter().GetResult();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Makes the calling thread the main thread. The previous one must have finished its work.</summary>
    public void MoveHere()
    {
        mainThread = Environment.CurrentManagedThreadId;
        SetSynchronizationContext(this);
    }

    /// <summary>Runs the work that is queued now. Work added meanwhile runs in the next frame.</summary>
    internal void Drain()
    {
        lock (gate)
        {
            (waiting, running) = (running, waiting);
        }

        foreach (var (work, state) in running)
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

        running.Clear();
    }
}
