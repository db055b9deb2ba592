namespace Orv;

/// <summary>A pending timer; a child of the service that runs it, under the id that its owner keeps.</summary>
public class TimerAction : Entity, IAwake<TimerClass, long, int, object?>, IDestroy
{
    public TimerClass TimerClass { get; set; }

    /// <summary>The handler's argument, or the task that waits.</summary>
    public object? Object { get; set; }

    /// <summary>The interval of a repeated timer, else when or how long, in the unit of its service.</summary>
    public long Time { get; set; }

    /// <summary>Chooses the handler.</summary>
    public int Type { get; set; }

    /// <summary>The next one that its token ends.</summary>
    internal TimerAction? NextWait;

    /// <summary>What may end a wait early; none once it is cancelled.</summary>
    internal OrvCancellationToken? Token { get; set; }

    /// <summary>Whether a wait has been cancelled. It lasts its time all the same when that was done silently.</summary>
    internal bool IsInVain { get; set; }

    /// <summary>Completes the task that waits, with whether that was worth it.</summary>
    internal void EndWait()
    {
        var (waiting, result) = ((OrvTask<bool>)Object!, !IsInVain);
        Dispose();
        waiting.SetResult(result);
    }

    internal void Begin(TimerClass timerClass, long time, int type, object? args)
    {
        (TimerClass, Time, Type, Object) = (timerClass, time, type, args);
        (Token, NextWait, IsInVain) = (null, null, false);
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
