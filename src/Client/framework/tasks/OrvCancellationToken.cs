namespace Orv;

/// <summary>
/// Cancels running operations. Once cancelled, a token stays cancelled, unless its owner calls <see cref="Renew"/>. Main
/// thread only.
/// </summary>
public sealed class OrvCancellationToken
{
    /// <summary>Linked list of timers that end early when the token is cancelled.</summary>
    private TimerAction? firstWait;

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
    /// Cancels the token. If <paramref name="invoke"/> is true, timers end immediately and the callbacks are called.
    /// </summary>
    public void Cancel(bool invoke)
    {
        var callbacks = actions;
        (actions, isCancelled) = (null, true);
        try
        {
            EndWaits(invoke);
            if (callbacks != null && invoke)
            {
                foreach (var callback in callbacks)
                {
                    callback();
                }
            }
        }
        catch (Exception exception)
        {
            OrvTask.ReportFault(exception);
        }
    }

    /// <summary>
    /// Makes a cancelled token usable again, for pooled owners. Operations that were cancelled before stay cancelled.
    /// </summary>
    internal void Renew() => isCancelled = false;

    internal void Add(TimerAction wait) => FindPlace(null) = wait;

    internal void Remove(TimerAction wait)
    {
        ref var place = ref FindPlace(wait);
        place = place?.NextWait;
    }

    /// <summary>Finds the link that points to a timer; for null, the end of the list.</summary>
    private ref TimerAction? FindPlace(TimerAction? wait)
    {
        ref var place = ref firstWait;
        while (place != null && place != wait)
        {
            place = ref place.NextWait;
        }

        return ref place;
    }

    private void EndWaits(bool atOnce)
    {
        while (firstWait is { } wait)
        {
            firstWait = wait.NextWait;
            (wait.Token, wait.NextWait, wait.IsInVain) = (null, null, true);
            if (atOnce)
            {
                wait.EndWait();
            }
        }
    }
}
