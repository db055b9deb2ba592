using FleetEngine;

namespace Orv;

/// <summary>
/// Timers in scaled game time. The clock adds up frame times rounded down to whole milliseconds, so it runs slightly slow.
/// While no timer is pending, the clock stops, and so do frame timers.
/// </summary>
public sealed class XTimerComponent : TimerService, IAwake, IUpdate, ILoad, IDestroy
{
    /// <summary>The timer service in use. Null before Awake and after Destroy.</summary>
    public static XTimerComponent? Instance { get; internal set; }

    /// <summary>Milliseconds since the service started.</summary>
    public long currentMs { get; private set; }

    /// <summary>Handlers by timer type.</summary>
    public ITimer?[] XTimerActions => Handlers;

    private protected override long Now => currentMs;

    /// <inheritdoc cref="TimerComponent.NewRepeatedTimer"/>
    public long NewRepeatedTimer(long interval, int type, object? args) => StartRepeatedByTime(interval, type, args);

    /// <summary>Calls the handler every frame.</summary>
    public long NewFrameTimer(int type, object? args) => StartRepeated(0, type, args);

    /// <summary>Completes with true after this many milliseconds, or with false when cancelled.</summary>
    public OrvTask<bool> WaitAsync(long milliseconds, OrvCancellationToken? token = null) => WaitFor(milliseconds, token);

    /// <summary>Completes in the next frame.</summary>
    public OrvTask<bool> WaitFrameAsync(OrvCancellationToken? token = null) => WaitAsync(1, token);

    /// <summary>Resets the clock to 0. Pending timers keep their remaining time.</summary>
    internal void Awake()
    {
        ShiftDueTimes(-currentMs);
        currentMs = 0;
        FindHandlers();
    }

    internal void Update()
    {
        if (HasPendingTimers)
        {
            currentMs += (long)(Clock.Delta * 1000f);
            RunTimers();
        }
    }

    /// <inheritdoc/>
    private protected override TimerAction CreateTimer(long dueTime, TimerClass timerClass, long time, int type, object? args) =>
        AddChild<XTimerAction, XTimerClass, long, int, object?>(
            (XTimerClass)timerClass, timerClass == TimerClass.OnceWaitTimer ? dueTime - currentMs : time, type, args, true);
}

public sealed class XTimerComponentAwakeSystem : AwakeSystem<XTimerComponent>
{
    protected override void Awake(XTimerComponent self)
    {
        XTimerComponent.Instance = self;
        self.Awake();
    }
}

public sealed class XTimerComponentLoadSystem : LoadSystem<XTimerComponent>
{
    protected override void Load(XTimerComponent self) => self.Awake();
}

public sealed class XTimerComponentUpdateSystem : UpdateSystem<XTimerComponent>
{
    protected override void Update(XTimerComponent self) => self.Update();
}

public sealed class XTimerComponentDestroySystem : DestroySystem<XTimerComponent>
{
    protected override void Destroy(XTimerComponent self) => XTimerComponent.Instance = null;
}
