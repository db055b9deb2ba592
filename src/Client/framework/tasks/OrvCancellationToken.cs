namespace Orv;

/// <summary>Tells running work to stop. Once cancelled, a token stays cancelled. Main thread only.</summary>
public sealed class OrvCancellationToken
{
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

    /// <summary>Cancels the token. The callbacks run only when <paramref name="invoke"/> is set.</summary>
    public void Cancel(bool invoke)
    {
        var callbacks = actions;
        (actions, isCancelled) = (null, true);
        if (callbacks == null || !invoke)
        {
            return;
        }

        try
        {
            foreach (var callback in callbacks)
            {
                callback();
            }
        }
        catch (Exception exception)
        {
            OrvTask.ReportFault(exception);
        }
    }
}
