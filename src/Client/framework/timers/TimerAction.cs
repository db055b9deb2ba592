namespace Orv;

/// <summary>A pending timer; a child of the service that runs it, under the id that its owner keeps.</summary>
public sealed class TimerAction : Entity, IAwake<TimerClass, long, int, object?>, IDestroy
{
    public TimerClass TimerClass { get; set; }

    /// <summary>The handler's argument, or the task that waits.</summary>
    public object? Object { get; set; }

    /// <summary>The interval of a repeated timer, else when or how long, in the unit of its service.</summary>
    public long Time { get; set; }

    /// <summary>Chooses the handler.</summary>
    public int Type { get; set; }
}

public sealed class TimerActionAwakeSystem : AwakeSystem<TimerAction, TimerClass, long, int, object?>
{
    protected override void Awake(TimerAction self, TimerClass timerClass, long time, int type, object? args) =>
        (self.TimerClass, self.Time, self.Type, self.Object) = (timerClass, time, type, args);
}

public sealed class TimerActionDestroySystem : DestroySystem<TimerAction>
{
    protected override void Destroy(TimerAction self) =>
        (self.TimerClass, self.Time, self.Type, self.Object) = (TimerClass.None, 0, 0, null);
}
