namespace Orv;

/// <summary>Tasks that complete after a delay.</summary>
public abstract partial class TimerService
{
    /// <summary>Waits until this service's clock reaches a time. The result is false if cancelled.</summary>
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
        var timer = Start(till, TimerClass.OnceWaitTimer, time, TimerType.WaitTimer, waiting);
        timer.Token = token;
        token?.Add(timer);
        return waiting;
    }

    private static OrvTask<bool> Completed(bool result)
    {
        var task = OrvTask<bool>.Create(true);
        task.SetResult(result);
        return task;
    }
}
