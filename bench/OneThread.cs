using System.Collections.Concurrent;

namespace FleetClient.Bench;

/// <summary>
/// Runs async code on the calling thread only, like the game loop. Continuations run at once when their operation is
/// complete.
/// </summary>
internal sealed class OneThread : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> queue = new();

    public override void Post(SendOrPostCallback callback, object? state) => queue.Enqueue((callback, state));

    /// <summary>Returns when the task is complete. Other tasks that it started continue during the next call.</summary>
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
