namespace FleetClient;

/// <summary>
/// A handle that owns one timer and runs it through <see cref="TimerManager"/>. A callback given at a start replaces
/// the one that is there. <see cref="Finish"/> is true already when the last call arrives.
/// </summary>
public sealed class TimerWraper : BaseTimerWraper
{
    private Timer? timer = new();
    private bool finish = true;

    public TimerWraper() => timer.Init(CallBack);

    /// <summary>True before the first start and after the end, however the timer ended.</summary>
    public override bool Finish
    {
        get => finish || timer is not { IsFinish: false };
        set => finish = value;
    }

    /// <summary>Calls with false every interval until it is stopped.</summary>
    public override void StartForeverTimer(
        bool isDebug, string name, float intervalTime, Action<bool>? callBack = null) =>
        Start(isDebug, name, 0f, -1f, intervalTime, callBack);

    /// <summary>Calls once, with true, when the time is up.</summary>
    public override void Start(bool isDebug, string name, float totalTime, Action<bool>? callBack = null) =>
        Start(isDebug, name, 0f, totalTime, totalTime, callBack);

    public override void Start(
        bool isDebug, string name, float totalTime, float intervalTime, Action<bool>? callBack = null) =>
        Start(isDebug, name, 0f, totalTime, intervalTime, callBack);

    public override void Start(
        bool isDebug, string name, float delayTime, float totalTime, float intervalTime, Action<bool>? callBack = null)
    {
        if (timer is null)
        {
            return;
        }

        if (Finish)
        {
            // Its own last call may start it again, while it still stands in the list.
            RemoveTimer();
        }

        m_callBack = callBack ?? m_callBack;
        finish = false;
        timer.Start(isDebug, name, delayTime, totalTime, intervalTime);
        TimerManager.Instance.StartTimer(timer);
    }

    public override void Stop()
    {
        RemoveTimer();
        finish = true;
    }

    /// <summary>Stops and forgets the callback; the handle can be started again.</summary>
    public override void Release()
    {
        base.Release();
        Stop();
    }

    /// <summary>Ends the handle for good.</summary>
    public override void Destroy()
    {
        base.Destroy();
        Stop();
        timer?.Destroy();
        timer = null;
    }

    public float GetRemainTimeFloat() => timer?.GetRemainTimeFloat() ?? 0f;

    /// <summary>The seconds left, rounded up.</summary>
    public int GetRemainTimeInt() => timer?.GetRemainTimeInt() ?? 0;

    private void RemoveTimer()
    {
        if (timer is not null)
        {
            // Stopped by its own call, it makes no further one in this frame.
            timer.IsFinish = true;
            TimerManager.Instance.RemoveTimer(timer);
        }
    }

    private void CallBack(bool isOver)
    {
        if (isOver)
        {
            finish = true;
        }

        m_callBack?.Invoke(isOver);
    }
}
