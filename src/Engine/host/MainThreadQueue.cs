namespace FleetEngine;

/// <summary>
/// Hands work from any thread to the main one, which does it once a frame. It is the main thread's synchronisation
/// context, so code that awaits there goes on there.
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
    /// Runs at once on the main thread; from another one, waits until the main thread has done it. Throws what it
    /// throws.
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

    /// <summary>Makes the calling thread the main one. The one before has to have ended its work.</summary>
    public void MoveHere()
    {
        mainThread = Environment.CurrentManagedThreadId;
        SetSynchronizationContext(this);
    }

    /// <summary>Does what was there at the start of the call; what it posts follows in the next frame.</summary>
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
