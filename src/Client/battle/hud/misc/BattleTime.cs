namespace FleetClient;

/// <summary>
/// Clock of the battle: remaining time to prepare or fight, or the duration of the fight if there is no time limit.
/// </summary>
public sealed class BattleTime
{
    /// <summary>
    /// Update interval in seconds. A full second would sometimes skip a number, as timers fire slightly late.
    /// </summary>
    private const float interval = 0.1f;

    private readonly TextCus? timeText;
    private readonly BattleTimerWraper timerWraper;
    private int shown = -1;

    public BattleTime(TextCus? timeText)
    {
        this.timeText = timeText;
        timerWraper = BattleTimerWraperPool.Instance.Get(_ => SetTimeText());
        StartTimer();
        BattleEvents.TimeStateChanged.Listen(StartTimer);
    }

    /// <summary>Writes a time in seconds as mm:ss, or an empty text if it is below 1.</summary>
    public static void Write(int time, TextCus? text)
    {
        if (time < 1)
        {
            text?.Text = "";
        }
        else
        {
            text?.Write($"{time / 60:00}:{time % 60:00}");
        }
    }

    public void Destroy()
    {
        BattleEvents.TimeStateChanged.Listen(StartTimer, isAdd: false);
        BattleTimerWraperPool.Instance.Release(timerWraper);
    }

    private void StartTimer()
    {
        timerWraper.Stop();
        timerWraper.StartForeverTimer(false, nameof(BattleTime), interval);
        SetTimeText();
    }

    private void SetTimeText()
    {
        var (clock, battle) = (BattleTimeManager.Instance, BattleManager.Instance);
        var isBefore = battle.IsInState(BattleManagerStateIdEnum.Prepare) || battle.IsInState(BattleManagerStateIdEnum.Readied);
        var time = isBefore ? clock.GetPrepareRemainTimeInt()
            : clock.IsHasLimitTime() ? clock.GetFightingRemainTimeInt() : clock.GetFightingCumulativeTimeInt();
        if (time != shown)
        {
            shown = time;
            Write(time, timeText);
        }
    }
}
