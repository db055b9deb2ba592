using System.Collections.Concurrent;

namespace FleetClient.Bench;

/// <summary>
/// Runs asynchronous work on the calling thread alone, as the game's loop does, with nothing between a finished operation
/// and what waits for it.
/// </summary>
internal sealed class OneThread : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> queue = new();

    public override void Post(SendOrPostCallback callback, object? state) => queue.Enqueue((callback, state));

    /// <summary>Returns when the work is done. What it has started beside goes on in the next run.</summary>
    public void Run(Func<Task> begin)
    {
        var before = Current;
        SetSynchronizationContext(this);
        try
        {
            var work = begin();
            while (!work.IsCompleted)
            {
                while (queue.TryDequeue(out var next))
                {
                    next.Callback(next.State);
                }

                Thread.Yield();
            }

            work.GetAwaiter().GetResult();
        }
        finally
        {
            SetSynchronizationContext(before);
        }
    }
}
