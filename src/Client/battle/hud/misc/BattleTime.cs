namespace FleetClient;

/// <summary>The clock over the battle: what is left to get ready or to fight, or how long the fight has lasted.</summary>
public sealed class BattleTime
{
    private readonly TextCus? timeText;
    private readonly BattleTimerWraper timerWraper;

    public BattleTime(TextCus? timeText)
    {
        this.timeText = timeText;
        timerWraper = BattleTimerWraperPool.Instance.Get(_ => SetTimeText());
        StartTimer();
        BattleEvents.TimeStateChanged.Listen(StartTimer);
    }

    /// <summary>Minutes and seconds; nothing without time.</summary>
    public static string TimeToString(int time) => time < 1 ? "" : $"{time / 60:00}:{time % 60:00}";

    public void Destroy()
    {
        BattleEvents.TimeStateChanged.Listen(StartTimer, isAdd: false);
        BattleTimerWraperPool.Instance.Release(timerWraper);
    }

    private void StartTimer()
    {
        timerWraper.Stop();
        timerWraper.StartForeverTimer(false, nameof(BattleTime), 1f);
        SetTimeText();
    }

    private void SetTimeText()
    {
        var clock = BattleTimeManager.Instance;
        timeText?.text = TimeToString(
            BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare) ? clock.GetPrepareRemainTimeInt()
            : clock.IsHasLimitTime() ? clock.GetFightingRemainTimeInt() : clock.GetFightingCumulativeTimeInt());
    }
}
