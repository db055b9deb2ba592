namespace Orv;

/// <summary>Timers based on server time in milliseconds. Run once per frame. Component of the process scene.</summary>
public sealed class TimerComponent : TimerService, IAwake, IUpdate, ILoad, IDestroy
{
    private const int FrameInterval = 30;

    /// <summary>The current instance. Null before it is created and after it is disposed.</summary>
    public static TimerComponent? Instance { get; internal set; }

    private protected override long Now => TimeHelper.ServerNow();

    /// <summary>Calls the handler of this type repeatedly. The interval is in milliseconds, at least 100.</summary>
    /// <returns>Id of the timer; 0 if the interval is too short.</returns>
    public long NewRepeatedTimer(long interval, int type, object? args) => StartRepeatedByTime(interval, type, args);

    /// <summary>Calls the handler every 30 ms. Despite the name, that isn't every frame.</summary>
    public long NewFrameTimer(int type, object? args) => StartRepeated(FrameInterval, type, args);

    /// <summary>Waits for some milliseconds. The result is false if cancelled.</summary>
    public OrvTask<bool> WaitAsync(long milliseconds, OrvCancellationToken? token = null) => WaitFor(milliseconds, token);

    /// <summary>Waits until the next frame that starts at least one millisecond from now.</summary>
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
    protected override void Update(TimerComponent self) => self.RunTimers();
}

public sealed class TimerComponentDestroySystem : DestroySystem<TimerComponent>
{
    protected override void Destroy(TimerComponent self) => TimerComponent.Instance = null;
}
