/*
 * Turns timers into awaitable tasks: Wait puts a one-time timer that carries the task into the
 * pending queue, and RunTimers completes it in a later update. If there is nothing left to wait
 * for, the task is already complete and true, even with a cancelled token.
 */
namespace Orv;

/// <summary>Tasks that complete after a delay.</summary>
public abstract partial class TimerService
{
    /// <summary>Waits until this service's clock reaches a time. The result is false if cancelled.</summary>
    public OrvTask<bool> WaitTillAsync(long dueTime, OrvCancellationToken? token = null) =>
        lastUpdateTime >= dueTime ? CreateCompletedTask(true) : Wait(dueTime, dueTime, token);

    /// <summary>
    /// At clock 5000, a duration of 200 is due at 5200.
    /// </summary>
    private protected OrvTask<bool> WaitFor(long duration, OrvCancellationToken? token) =>
        duration == 0 ? CreateCompletedTask(true) : Wait(Now + duration, duration, token);

    private OrvTask<bool> Wait(long dueTime, long time, OrvCancellationToken? token)
    {
        // No timer is created for a token that is already cancelled.
        if (token.IsCancel())
        {
            return CreateCompletedTask(false);
        }

        var task = OrvTask<bool>.Create(true);
        var timer = Start(dueTime, TimerClass.OnceWaitTimer, time, TimerType.WaitTimer, task);
        timer.Token = token;
        token?.Add(timer);
        return task;
    }

    private static OrvTask<bool> CreateCompletedTask(bool result)
    {
        var task = OrvTask<bool>.Create(true);
        task.SetResult(result);
        return task;
    }
}
