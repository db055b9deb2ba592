namespace Orv;

/// <summary>Data of a timer that counts logic frames. For services that manage such timers themselves.</summary>
public sealed class StateFrameTimerAction : Entity, IAwake<StateFrameTimerClass, long, int, object?>, IDestroy
{
    public StateFrameTimerClass StateFrameTimerClass { get; set; }

    /// <summary>Argument for the handler, or the task to complete.</summary>
    public object? Object { get; set; }

    /// <summary>Timer type, which selects the handler.</summary>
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
