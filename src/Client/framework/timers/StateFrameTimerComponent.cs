namespace Orv;

/// <summary>
/// Timers on logic frames, run once a logic step after <see cref="StateFrameComponent"/> has counted it. The battle's
/// timers are here: they stand still with it.
/// </summary>
public sealed class StateFrameTimerComponent : TimerService, IAwake, IFixedUpdate, ILoad, IDestroy
{
    /// <summary>The service, or none outside its life.</summary>
    public static StateFrameTimerComponent? Instance { get; internal set; }

    /// <summary>The counter that the timers go by.</summary>
    internal StateFrameComponent StateFrameComponent { get; set; } = null!;

    private protected override long Now => StateFrameComponent.CurrentFrame;

    /// <summary>Has the handler of the type run once, after that many milliseconds of logic time.</summary>
    public long NewOnceTimerByTime(long ms, int type, object? args) =>
        NewOnceTimer(Now + TimeAndFrameConverter.MsToFrame(ms), type, args);

    /// <summary>Has the handler of the type run every so many frames; every one for 0.</summary>
    public long NewRepeatedTimer(long frames, int type, object? args) => StartRepeated(frames, type, args);

    public long NewRepeatedTimerByTime(long ms, int type, object? args) =>
        NewRepeatedTimer(TimeAndFrameConverter.MsToFrame(ms), type, args);

    /// <summary>Has the handler run in every logic step.</summary>
    public long NewFrameTimer(int type, object? args) => NewRepeatedTimer(0, type, args);

    /// <summary>Completes with true after that many milliseconds of logic time, with false when cancelled.</summary>
    public OrvTask<bool> WaitAsync(long ms, OrvCancellationToken? token = null) =>
        WaitFor(TimeAndFrameConverter.MsToFrame(ms), token);

    /// <summary>Completes with true that many logic steps later, with false when cancelled.</summary>
    public OrvTask<bool> WaitFrameAsync(int frames, OrvCancellationToken? token = null) => WaitFor(frames, token);

    public OrvTask<bool> WaitFrameAsync(OrvCancellationToken? token = null) => WaitFrameAsync(1, token);

    private protected override void OnRemovedFrameTimer(long id) =>
        Log.Error($"StateFrameComponent.FixedUpdate : can not find data : timerId({id})");
}

public sealed class StateFrameTimerComponentAwakeSystem : AwakeSystem<StateFrameTimerComponent>
{
    protected override void Awake(StateFrameTimerComponent self)
    {
        StateFrameTimerComponent.Instance = self;
        self.StateFrameComponent = Game.Scene.GetComponent<StateFrameComponent>()
            ?? throw new InvalidOperationException("the process scene has no StateFrameComponent yet");
        self.FindHandlers();
    }
}

public sealed class StateFrameTimerComponentLoadSystem : LoadSystem<StateFrameTimerComponent>
{
    protected override void Load(StateFrameTimerComponent self) => self.FindHandlers();
}

public sealed class StateFrameTimerComponentFixedUpdateSystem : FixedUpdateSystem<StateFrameTimerComponent>
{
    protected override void FixedUpdate(StateFrameTimerComponent self) => self.RunPass();
}

public sealed class StateFrameTimerComponentDestroySystem : DestroySystem<StateFrameTimerComponent>
{
    protected override void Destroy(StateFrameTimerComponent self) => StateFrameTimerComponent.Instance = null;
}
