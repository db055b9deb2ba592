namespace Orv;

/// <summary>A pending timer. Child entity of its <see cref="TimerService"/>.</summary>
public class TimerAction : Entity, IAwake<TimerClass, long, int, object?>, IDestroy
{
    public TimerClass TimerClass { get; set; }

    /// <summary>Argument that the handler receives, or the task to complete.</summary>
    public object? Object { get; set; }

    /// <summary>Interval of a repeated timer, otherwise its end time or duration. Units depend on the service.</summary>
    public long Time { get; set; }

    /// <summary>Type of the timer, which determines its handler.</summary>
    public int Type { get; set; }

    /// <summary>Next timer in the linked list of the cancellation token.</summary>
    internal TimerAction? NextTimer;

    /// <summary>Token that can end the wait early. Null if there is none, or once it has been cancelled.</summary>
    internal OrvCancellationToken? Token { get; set; }

    /// <summary>
    /// True if the wait was cancelled. If that was done without callbacks, the timer still runs to its end.
    /// </summary>
    internal bool IsCancelled { get; set; }

    /// <summary>Completes the waiting task, with false if it was cancelled.</summary>
    internal void CompleteTask()
    {
        var (task, result) = ((OrvTask<bool>)Object!, !IsCancelled);
        Dispose();
        task.SetResult(result);
    }

    internal void Begin(TimerClass timerClass, long time, int type, object? args)
    {
        (TimerClass, Time, Type, Object) = (timerClass, time, type, args);
        (Token, NextTimer, IsCancelled) = (null, null, false);
    }

    internal void End()
    {
        Token?.Remove(this);
        (TimerClass, Time, Type, Object, Token) = (TimerClass.None, 0, 0, null, null);
    }
}

public sealed class TimerActionAwakeSystem : AwakeSystem<TimerAction, TimerClass, long, int, object?>
{
    protected override void Awake(TimerAction self, TimerClass timerClass, long time, int type, object? args) =>
        self.Begin(timerClass, time, type, args);
}

public sealed class TimerActionDestroySystem : DestroySystem<TimerAction>
{
    protected override void Destroy(TimerAction self) => self.End();
}
