namespace FleetClient;

/// <summary>
/// Handle that owns one timer and runs it through <see cref="TimerManager"/>. A callback passed to a start function
/// replaces the previous one. <see cref="Finish"/> is already true during the last call.
/// </summary>
public sealed class TimerWraper : BaseTimerWraper
{
    private Timer? timer = new();
    private bool isFinished = true;

    public TimerWraper() => timer.Init(CallBack);

    /// <summary>True before the first start, after the end and after a stop.</summary>
    public override bool Finish
    {
        get => isFinished || timer is not { IsFinish: false };
        set => isFinished = value;
    }

    /// <summary>Calls back with false at every interval until the timer is stopped.</summary>
    public override void StartForeverTimer(
        bool isDebug, string name, float interval, Action<bool>? callback = null) =>
        Start(isDebug, name, 0f, -1f, interval, callback);

    /// <summary>Calls back once after the total time. The argument is true, as for every last call of a timer.</summary>
    public override void Start(bool isDebug, string name, float totalTime, Action<bool>? callback = null) =>
        Start(isDebug, name, 0f, totalTime, totalTime, callback);

    public override void Start(
        bool isDebug, string name, float totalTime, float interval, Action<bool>? callback = null) =>
        Start(isDebug, name, 0f, totalTime, interval, callback);

    public override void Start(
        bool isDebug, string name, float delayTime, float totalTime, float interval, Action<bool>? callback = null)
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

        m_callBack = callback ?? m_callBack;
        isFinished = false;
        timer.Start(isDebug, name, delayTime, totalTime, interval);
        TimerManager.Instance.StartTimer(timer);
    }

    public override void Stop()
    {
        RemoveTimer();
        isFinished = true;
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

    private void CallBack(bool isLastCall)
    {
        if (isLastCall)
        {
            isFinished = true;
        }

        m_callBack?.Invoke(isLastCall);
    }
}
