namespace Orv;

/// <summary>
/// Tells running work to stop. Once cancelled, a token stays cancelled, unless who owns it begins something new. Main
/// thread only.
/// </summary>
public sealed class OrvCancellationToken
{
    /// <summary>The first of those that wait in time and end early when the token is cancelled. Each knows the next.</summary>
    private TimerAction? firstWait;

    /// <summary>What to call on cancelling; none while nobody has asked, and once the token is cancelled.</summary>
    private HashSet<Action>? actions;
    private bool isCancelled;

    /// <summary>Adds a callback, once however often it is added. Fails on a cancelled token.</summary>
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
    /// Cancels the token. Only when <paramref name="invoke"/> is set, waits end at once and the callbacks run.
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
    /// Makes a cancelled token good again, for an owner that is used again itself. What waited before still ends in vain.
    /// </summary>
    internal void Renew() => isCancelled = false;

    internal void Add(TimerAction wait) => FindPlace(null) = wait;

    internal void Remove(TimerAction wait)
    {
        ref var place = ref FindPlace(wait);
        place = place?.NextWait;
    }

    /// <summary>Where a wait is noted; for none, where the next one will be.</summary>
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
