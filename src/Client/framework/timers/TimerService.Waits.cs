namespace Orv;

/// <summary>Tasks that complete in time.</summary>
public abstract partial class TimerService
{
    /// <summary>Completes with true at that time, with false when cancelled.</summary>
    public OrvTask<bool> WaitTillAsync(long till, OrvCancellationToken? token = null) =>
        timeNow >= till ? Completed(true) : Wait(till, till, token);

    private protected OrvTask<bool> WaitFor(long duration, OrvCancellationToken? token) =>
        duration == 0 ? Completed(true) : Wait(Now + duration, duration, token);

    private OrvTask<bool> Wait(long till, long time, OrvCancellationToken? token)
    {
        if (token.IsCancel())
        {
            return Completed(false);
        }

        var waiting = OrvTask<bool>.Create(true);
        var id = Start(till, TimerClass.OnceWaitTimer, time, TimerType.WaitTimer, waiting);
        return token == null ? waiting : WaitUnlessCancelled(waiting, id, token);
    }

    private async OrvTask<bool> WaitUnlessCancelled(OrvTask<bool> waiting, long id, OrvCancellationToken token)
    {
        token.Add(Cancel);
        try
        {
            // A token may be cancelled without running its callbacks: then the wait is as long as ever, but in vain.
            return await waiting && !token.IsCancel();
        }
        finally
        {
            token.Remove(Cancel);
        }

        void Cancel()
        {
            if (Remove(id))
            {
                waiting.SetResult(false);
            }
        }
    }

    private static OrvTask<bool> Completed(bool result)
    {
        var task = OrvTask<bool>.Create(true);
        task.SetResult(result);
        return task;
    }
}
