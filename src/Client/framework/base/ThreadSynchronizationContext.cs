using System.Collections.Concurrent;

namespace Orv;

/// <summary>
/// Runs actions from other threads on the main thread, at the start of the next logic step. While the game is paused (time
/// scale 0) no logic steps run, so UI and network code must not depend on this.
/// </summary>
public sealed class ThreadSynchronizationContext : SynchronizationContext
{
    private readonly ConcurrentQueue<Action> queuedActions = new();

    private int mainThreadId = Environment.CurrentManagedThreadId;
    private SynchronizationContext? previousContext;

    private ThreadSynchronizationContext()
    {
    }

    public static ThreadSynchronizationContext Instance { get; } = new();

    /// <summary>Makes the calling thread the main thread. Awaited .NET tasks then continue on it.</summary>
    public void Install()
    {
        mainThreadId = Environment.CurrentManagedThreadId;
        if (Current != this)
        {
            previousContext = Current;
            SetSynchronizationContext(this);
        }
    }

    /// <summary>
    /// Restores the previous synchronisation context of the main thread. Call when no more logic steps will run.
    /// </summary>
    public void Uninstall()
    {
        if (Current == this)
        {
            SetSynchronizationContext(previousContext);
        }
    }

    /// <summary>Runs an action on the main thread: immediately if called there, otherwise in the next logic step.</summary>
    public void Post(Action action)
    {
        if (Environment.CurrentManagedThreadId == mainThreadId)
        {
            Run(action);
        }
        else
        {
            queuedActions.Enqueue(action);
        }
    }

    public override void Post(SendOrPostCallback callback, object? state) => Post(() => callback(state));

    /// <summary>Runs an action in the next logic step, even if called on the main thread.</summary>
    public void PostNext(Action action) => queuedActions.Enqueue(action);

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs all queued actions, including those queued meanwhile.</summary>
    public void FixedUpdate()
    {
        while (queuedActions.TryDequeue(out var action))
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
