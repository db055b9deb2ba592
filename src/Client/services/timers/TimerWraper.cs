namespace FleetClient;

/// <summary>
/// Handle that owns one timer and runs it through <see cref="TimerManager"/>. A callback passed to a start function
/// replaces the previous one. <see cref="Finish"/> is already true during the last call.
/// </summary>
public sealed class TimerWraper : BaseTimerWraper
{
    private Timer? timer = new();
    private bool finish = true;

    public TimerWraper() => timer.Init(CallBack);

    /// <summary>True before the first start, after the end and after a stop.</summary>
    public override bool Finish
    {
        get => finish || timer is not { IsFinish: false };
        set => finish = value;
    }

    /// <summary>Calls back with false at every interval until the timer is stopped.</summary>
    public override void StartForeverTimer(
        bool isDebug, string name, float intervalTime, Action<bool>? callBack = null) =>
        Start(isDebug, name, 0f, -1f, intervalTime, callBack);

    /// <summary>Calls back once after the total time. The argument is true, as for every last call of a timer.</summary>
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
            // The timer's last callback may restart it while it is still in the manager's list.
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

    /// <summary>Stops the timer and clears the callback. The handle can be started again.</summary>
    public override void Release()
    {
        base.Release();
        Stop();
    }

    /// <summary>Stops the timer permanently, unlike <see cref="Release"/>.</summary>
    public override void Destroy()
    {
        base.Destroy();
        Stop();
        timer?.Destroy();
        timer = null;
    }

    public float GetRemainTimeFloat() => timer?.GetRemainTimeFloat() ?? 0f;

    /// <summary>Returns the remaining time in seconds, rounded up.</summary>
    public int GetRemainTimeInt() => timer?.GetRemainTimeInt() ?? 0;

    private void RemoveTimer()
    {
        if (timer is not null)
        {
            // Prevents another call in this frame if the callback itself stops the timer.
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
