namespace FleetClient;

/// <summary>
/// Reusable timer in battle time. Unlike <see cref="TimerWraper"/>, the short overloads of Start ignore their callback and
/// keep the existing one. Start does nothing while the timer runs.
/// </summary>
public sealed class BattleTimerWraper : BaseTimerWraper
{
    private readonly BattleTimer timer;

    public BattleTimerWraper() => timer = new BattleTimer(CallBack);

    /// <summary>True before the first start and after the end, including during the last callback.</summary>
    public override bool Finish { get; set; } = true;

    public override void StartForeverTimer(
        bool isDebug, string name, float intervalTime, Action<bool>? callBack = null) =>
        Start(isDebug, name, 0f, -1f, intervalTime);

    public override void Start(bool isDebug, string name, float totalTime, Action<bool>? callBack = null) =>
        Start(isDebug, name, 0f, totalTime, 0f);

    public override void Start(
        bool isDebug, string name, float totalTime, float intervalTime, Action<bool>? callBack = null) =>
        Start(isDebug, name, 0f, totalTime, intervalTime);

    public override void Start(
        bool isDebug, string name, float delayTime, float totalTime, float intervalTime, Action<bool>? callBack = null)
    {
        if (!Finish)
        {
            return;
        }

        // The last callback may restart the timer while it is still in the list.
        Stop();
        Finish = false;
        m_callBack = callBack ?? m_callBack;
        timer.Start(isDebug, name, BattleTimeManager.Instance.CurrentTime, delayTime, totalTime, intervalTime);
        BattleTimeManager.Instance.StartTimer(timer);
    }

    public override void Stop()
    {
        // If a callback stops the timer, there must be no further callback in this frame.
        timer.IsFinish = true;
        BattleTimeManager.Instance.DeleTimer(timer);
        Finish = true;
    }

    /// <summary>Stops the timer and clears the callback. The timer can be started again.</summary>
    public override void Release()
    {
        base.Release();
        Stop();
    }

    public override void Destroy() => Release();

    public float GetRemainTimeFloat() => timer.RemainTime;

    /// <summary>Remaining time in seconds, rounded up.</summary>
    public int GetRemainTimeInt() => BattleMathf.CeilToInt(timer.RemainTime);

    /// <summary>Applies the end time sent by the server, in milliseconds of battle time.</summary>
    public void SyncServerEndTime(long endTimeL) => timer.EndTime = endTimeL;

    private void CallBack(bool isOver)
    {
        Finish |= isOver;
        m_callBack?.Invoke(isOver);
    }
}
