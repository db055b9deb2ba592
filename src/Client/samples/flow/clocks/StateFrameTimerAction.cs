namespace Orv;

/// <summary>A timer that counts logic frames, for services that keep such records of their own.</summary>
public sealed class StateFrameTimerAction : Entity, IAwake<TimerClass, long, int, object?>, IDestroy
{
    public TimerClass StateFrameTimerClass { get; set; }

    /// <summary>The handler's argument, or the task that waits.</summary>
    public object? Object { get; set; }

    /// <summary>Chooses the handler.</summary>
    public int Type { get; set; }

    public long FrameCount { get; set; }

    internal void Set(TimerClass timerClass, long frameCount, int type, object? args) =>
        (StateFrameTimerClass, FrameCount, Type, Object) = (timerClass, frameCount, type, args);
}

public sealed class StateFrameTimerActionAwakeSystem
    : AwakeSystem<StateFrameTimerAction, TimerClass, long, int, object?>
{
    protected override void Awake(
        StateFrameTimerAction self, TimerClass timerClass, long frameCount, int type, object? args) =>
        self.Set(timerClass, frameCount, type, args);
}

public sealed class StateFrameTimerActionDestroySystem : DestroySystem<StateFrameTimerAction>
{
    protected override void Destroy(StateFrameTimerAction self) => self.Set(TimerClass.None, 0, 0, null);
}
