using FleetEngine;

namespace Orv;

/// <summary>
/// Timers on a clock of their own, which adds up the scaled time of the rendered frames in whole milliseconds, so that it
/// runs a little late. It stands still, and with it the timers of every frame, while no other timer waits.
/// </summary>
public sealed class XTimerComponent : TimerService, IAwake, IUpdate, ILoad, IDestroy
{
    /// <summary>The service, or none outside its life.</summary>
    public static XTimerComponent? Instance { get; internal set; }

    /// <summary>Milliseconds since the service began.</summary>
    public long currentMs { get; private set; }

    /// <summary>The handlers by the type of timer.</summary>
    public ITimer?[] XTimerActions => Handlers;

    private protected override long Now => currentMs;

    /// <inheritdoc cref="TimerComponent.NewRepeatedTimer"/>
    public long NewRepeatedTimer(long time, int type, object? args) => StartRepeatedByTime(time, type, args);

    /// <summary>Has the handler run in every frame.</summary>
    public long NewFrameTimer(int type, object? args) => StartRepeated(0, type, args);

    /// <summary>Completes with true after that many milliseconds, with false when cancelled.</summary>
    public OrvTask<bool> WaitAsync(long time, OrvCancellationToken? token = null) => WaitFor(time, token);

    /// <summary>Completes in the next frame.</summary>
    public OrvTask<bool> WaitFrameAsync(OrvCancellationToken? token = null) => WaitAsync(1, token);

    /// <summary>Begins at 0. Timers keep the time that they have left.</summary>
    internal void Awake()
    {
        Shift(-currentMs);
        currentMs = 0;
        FindHandlers();
    }

    internal void Update()
    {
        if (HasPending)
        {
            currentMs += (long)(Clock.Delta * 1000f);
            RunPass();
        }
    }

    /// <inheritdoc/>
    private protected override TimerAction Keep(long till, TimerClass timerClass, long time, int type, object? args) =>
        AddChild<XTimerAction, XTimerClass, long, int, object?>(
            (XTimerClass)timerClass, timerClass == TimerClass.OnceWaitTimer ? till - currentMs : time, type, args, true);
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
