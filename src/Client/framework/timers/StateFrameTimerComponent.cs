namespace Orv;

/// <summary>
/// Timers based on logic steps, for battles: they pause together with the battle. Run once per step, after
/// <see cref="StateFrameComponent"/> has counted it.
/// </summary>
public sealed class StateFrameTimerComponent : TimerService, IAwake, IFixedUpdate, ILoad, IDestroy
{
    /// <summary>The current instance. Null before it is created and after it is disposed.</summary>
    public static StateFrameTimerComponent? Instance { get; internal set; }

    /// <summary>Component that counts the logic steps, which are the clock of these timers.</summary>
    internal StateFrameComponent StateFrameComponent { get; set; } = null!;

    private protected override long Now => StateFrameComponent.CurrentFrame;

    /// <summary>Calls the handler of this type once, after some milliseconds of logic time.</summary>
    public long NewOnceTimerByTime(long milliseconds, int type, object? args) =>
        NewOnceTimer(Now + TimeAndFrameConverter.MsToFrame(milliseconds), type, args);

    /// <summary>Calls the handler of this type repeatedly, with an interval in logic steps; 0 for every step.</summary>
    public long NewRepeatedTimer(long frames, int type, object? args) => StartRepeated(frames, type, args);

    public long NewRepeatedTimerByTime(long milliseconds, int type, object? args) =>
        NewRepeatedTimer(TimeAndFrameConverter.MsToFrame(milliseconds), type, args);

    /// <summary>Calls the handler in every logic step.</summary>
    public long NewFrameTimer(int type, object? args) => NewRepeatedTimer(0, type, args);

    /// <summary>Waits for some milliseconds of logic time. The result is false if cancelled.</summary>
    public OrvTask<bool> WaitAsync(long milliseconds, OrvCancellationToken? token = null) =>
        WaitFor(TimeAndFrameConverter.MsToFrame(milliseconds), token);

    /// <summary>Waits for a number of logic steps. The result is false if cancelled.</summary>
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
    protected override void FixedUpdate(StateFrameTimerComponent self) => self.RunTimers();
}

public sealed class StateFrameTimerComponentDestroySystem : DestroySystem<StateFrameTimerComponent>
{
    protected override void Destroy(StateFrameTimerComponent self) => StateFrameTimerComponent.Instance = null;
}
