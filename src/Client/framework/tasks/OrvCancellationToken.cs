namespace Orv;

/// <summary>
/// Cancels running operations. Once cancelled, a token stays cancelled, unless its owner calls <see cref="Reset"/>. Main
/// thread only.
/// </summary>
public sealed class OrvCancellationToken
{
    /// <summary>Linked list of timers that end early when the token is cancelled.</summary>
    private TimerAction? firstTimer;

    /// <summary>Callbacks to call when the token is cancelled. Null if there are none, or after cancellation.</summary>
    private HashSet<Action>? actions;
    private bool isCancelled;

    /// <summary>
    /// Adds a callback for the cancellation. Adding it twice has no effect. Throws if the token is already cancelled.
    /// </summary>
    public void Add(Action callback)
    {
        if (isCancelled)
        {
            throw new InvalidOperationException("the token is cancelled already: ask IsCancel before adding to it");
        }

        (actions ??= []).Add(callback);
    }

    public void Remove(Action callback) => actions?.Remove(callback);

    public bool IsDispose() => isCancelled;

    /// <summary>
    /// Cancels the token. If <paramref name="invokeCallbacks"/> is true, timers end immediately and the callbacks are called.
    /// </summary>
    public void Cancel(bool invokeCallbacks)
    {
        var callbacks = actions;
        (actions, isCancelled) = (null, true);
        try
        {
            CancelTimers(invokeCallbacks);
            if (callbacks != null && invokeCallbacks)
            {
                foreach (var callback in callbacks)
                {
                    callback();
                }
            }
        }
        catch (Exception exception)
        {
            OrvTask.HandleException(exception);
        }
    }

    /// <summary>
    /// Makes a cancelled token usable again, for pooled owners. Operations that were cancelled before stay cancelled.
    /// </summary>
    internal void Reset() => isCancelled = false;

    internal void Add(TimerAction timer) => FindLink(null) = timer;

    internal void Remove(TimerAction timer)
    {
        ref var link = ref FindLink(timer);
        link = link?.NextTimer;
    }

    /// <summary>Finds the link that points to a timer; for null, the end of the list.</summary>
    private ref TimerAction? FindLink(TimerAction? timer)
    {
        ref var link = ref firstTimer;
        while (link != null && link != timer)
        {
            link = ref link.NextTimer;
        }

        return ref link;
    }

    private void CancelTimers(bool completeNow)
    {
        while (firstTimer is { } timer)
        {
            firstTimer = timer.NextTimer;
            (timer.Token, timer.NextTimer, timer.IsCancelled) = (null, null, true);
            if (completeNow)
            {
                timer.CompleteTask();
            }
        }
    }
}
