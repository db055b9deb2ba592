namespace FleetClient;

/// <summary>
/// A handle that owns one timer on the battle's clock. Unlike those on the client's time, its short starts keep the
/// callback that it has. A start while it runs is ignored.
/// </summary>
public sealed class BattleTimerWraper : BaseTimerWraper
{
    private readonly BattleTimer timer;

    public BattleTimerWraper() => timer = new BattleTimer(CallBack);

    /// <summary>True before the first start and after the end, and already when the last call arrives.</summary>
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

        // Its own last call may start it again, while it still stands in the list.
        Stop();
        Finish = false;
        m_callBack = callBack ?? m_callBack;
        timer.Start(isDebug, name, BattleTimeManager.Instance.CurrentTime, delayTime, totalTime, intervalTime);
        BattleTimeManager.Instance.StartTimer(timer);
    }

    public override void Stop()
    {
        // Stopped by its own call, it makes no further one in this frame.
        timer.IsFinish = true;
        BattleTimeManager.Instance.DeleTimer(timer);
        Finish = true;
    }

    /// <summary>Stops and forgets the callback; the handle can be started again.</summary>
    public override void Release()
    {
        base.Release();
        Stop();
    }

    public override void Destroy() => Release();

    public float GetRemainTimeFloat() => timer.RemainTime;

    /// <summary>The seconds left, rounded up.</summary>
    public int GetRemainTimeInt() => BattleMathf.CeilToInt(timer.RemainTime);

    /// <summary>Takes over the server's end, in milliseconds of the clock.</summary>
    public void SyncServerEndTime(long endTimeL) => timer.EndTime = endTimeL;

    private void CallBack(bool isOver)
    {
        Finish |= isOver;
        m_callBack?.Invoke(isOver);
    }
}
