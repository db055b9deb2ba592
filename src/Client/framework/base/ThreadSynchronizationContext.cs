using System.Collections.Concurrent;

namespace Orv;

/// <summary>
/// Hands work from other threads to the main thread, which runs it as the next logic step begins. While no step runs
/// (time scale 0), the work waits: interface and network code must not depend on it.
/// </summary>
public sealed class ThreadSynchronizationContext : SynchronizationContext
{
    private readonly ConcurrentQueue<Action> queue = new();

    private int threadId = Environment.CurrentManagedThreadId;
    private SynchronizationContext? before;

    private ThreadSynchronizationContext()
    {
    }

    public static ThreadSynchronizationContext Instance { get; } = new();

    /// <summary>Makes the calling thread the main thread, on which awaited platform tasks resume from now on.</summary>
    public void Install()
    {
        threadId = Environment.CurrentManagedThreadId;
        if (Current != this)
        {
            before = Current;
            SetSynchronizationContext(this);
        }
    }

    /// <summary>
    /// Gives the main thread back the context it had, for the time in which no logic step runs any more.
    /// </summary>
    public void Uninstall()
    {
        if (Current == this)
        {
            SetSynchronizationContext(before);
        }
    }

    /// <summary>Runs the action at once on the main thread, in the next logic step from any other.</summary>
    public void Post(Action action)
    {
        if (Environment.CurrentManagedThreadId == threadId)
        {
            Run(action);
        }
        else
        {
            queue.Enqueue(action);
        }
    }

    public override void Post(SendOrPostCallback callback, object? state) => Post(() => callback(state));

    /// <summary>Runs the action in the next logic step, whatever thread asks.</summary>
    public void PostNext(Action action) => queue.Enqueue(action);

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs all that waits, what it posts meanwhile included.</summary>
    public void FixedUpdate()
    {
        while (queue.TryDequeue(out var action))
        {
            Run(action);
        }
    }

    private static void Run(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }
}
