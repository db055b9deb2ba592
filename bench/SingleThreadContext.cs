using System.Collections.Concurrent;

namespace FleetClient.Bench;

/// <summary>
/// Runs async code on the calling thread only, like the game loop. Continuations run at once when their operation is
/// complete.
/// </summary>
internal sealed class SingleThreadContext : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> queue = new();

    public override void Post(SendOrPostCallback callback, object? state) => queue.Enqueue((callback, state));

    /// <summary>Returns when the task is complete. Other tasks that it started continue during the next call.</summary>
    public void Run(Func<Task> startTask)
    {
        var previousContext = Current;
        SetSynchronizationContext(this);
        try
        {
            var task = startTask();
            while (!task.IsCompleted)
            {
                while (queue.TryDequeue(out var workItem))
                {
                    workItem.Callback(workItem.State);
                }

                Thread.Yield();
            }

            task.GetAwaiter().GetResult();
        }
        finally
        {
            SetSynchronizationContext(previousContext);
        }
    }
}
