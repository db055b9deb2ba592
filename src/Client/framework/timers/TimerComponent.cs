namespace Orv;

/// <summary>Timers on the server's clock in milliseconds, run once a frame; a service of the process scene.</summary>
public sealed class TimerComponent : TimerService, IAwake, IUpdate, ILoad, IDestroy
{
    private const int FrameInterval = 30;

    /// <summary>The service, or none outside its life.</summary>
    public static TimerComponent? Instance { get; internal set; }

    private protected override long Now => TimeHelper.ServerNow();

    /// <summary>Has the handler of the type run every so many milliseconds, 100 at the least.</summary>
    /// <returns>The timer's id, or 0 when the interval is refused.</returns>
    public long NewRepeatedTimer(long time, int type, object? args) => StartRepeatedByTime(time, type, args);

    /// <summary>Has the handler run every 30 ms, which is not every frame.</summary>
    public long NewFrameTimer(int type, object? args) => StartRepeated(FrameInterval, type, args);

    /// <summary>Completes with true after that many milliseconds, with false when cancelled.</summary>
    public OrvTask<bool> WaitAsync(long time, OrvCancellationToken? token = null) => WaitFor(time, token);

    /// <summary>Completes in a later frame: the first one that begins at least a millisecond from now.</summary>
    public OrvTask<bool> WaitFrameAsync(OrvCancellationToken? token = null) => WaitAsync(1, token);
}

public sealed class TimerComponentAwakeSystem : AwakeSystem<TimerComponent>
{
    protected override void Awake(TimerComponent self)
    {
        TimerComponent.Instance = self;
        self.FindHandlers();
    }
}

public sealed class TimerComponentLoadSystem : LoadSystem<TimerComponent>
{
    protected override void Load(TimerComponent self) => self.FindHandlers();
}

public sealed class TimerComponentUpdateSystem : UpdateSystem<TimerComponent>
{
    protected override void Update(TimerComponent self) => self.RunPass();
}

public sealed class TimerComponentDestroySystem : DestroySystem<TimerComponent>
{
    protected override void Destroy(TimerComponent self) => TimerComponent.Instance = null;
}
