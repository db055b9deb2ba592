namespace Orv;

/// <summary>A timer that counts logic frames, for services that keep such records of their own.</summary>
public sealed class StateFrameTimerAction : Entity, IAwake<StateFrameTimerClass, long, int, object?>, IDestroy
{
    public StateFrameTimerClass StateFrameTimerClass { get; set; }

    /// <summary>The handler's argument, or the task that waits.</summary>
    public object? Object { get; set; }

    /// <summary>Chooses the handler.</summary>
    public int Type { get; set; }

    public long FrameCount { get; set; }

    internal void Set(StateFrameTimerClass timerClass, long frameCount, int type, object? args) =>
        (StateFrameTimerClass, FrameCount, Type, Object) = (timerClass, frameCount, type, args);
}

public sealed class StateFrameTimerActionAwakeSystem
    : AwakeSystem<StateFrameTimerAction, StateFrameTimerClass, long, int, object?>
{
    protected override void Awake(
        StateFrameTimerAction self, StateFrameTimerClass timerClass, long frameCount, int type, object? args) =>
        self.Set(timerClass, frameCount, type, args);
}

public sealed class StateFrameTimerActionDestroySystem : DestroySystem<StateFrameTimerAction>
{
    protected override void Destroy(StateFrameTimerAction self) => self.Set(StateFrameTimerClass.None, 0, 0, null);
}
