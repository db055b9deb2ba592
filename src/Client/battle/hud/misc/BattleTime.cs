namespace FleetClient;

/// <summary>
/// Clock of the battle: remaining time to prepare or fight, or the duration of the fight if there is no time limit.
/// </summary>
public sealed class BattleTime
{
    /// <summary>
    /// Update interval in seconds. A full second would sometimes skip a number, as timers fire slightly late.
    /// </summary>
    private const float UpdateInterval = 0.1f;

    private readonly TextCus? timeText;
    private readonly BattleTimerWraper updateTimer;
    private int shownSeconds = -1;

    public BattleTime(TextCus? timeText)
    {
        this.timeText = timeText;
        updateTimer = BattleTimerWraperPool.Instance.Get(_ => SetTimeText());
        StartTimer();
        BattleEvents.TimeStateChanged.Listen(StartTimer);
    }

    /// <summary>Writes a time in seconds as mm:ss, or an empty text if it is below 1.</summary>
    public static void Write(int seconds, TextCus? text)
    {
        if (seconds < 1)
        {
            text?.Text = "";
        }
        else
        {
            text?.Write($"{seconds / 60:00}:{seconds % 60:00}");
        }
    }

    public void Destroy()
    {
        BattleEvents.TimeStateChanged.Listen(StartTimer, isAdd: false);
        BattleTimerWraperPool.Instance.Release(updateTimer);
    }

    private void StartTimer()
    {
        updateTimer.Stop();
        updateTimer.StartForeverTimer(false, nameof(BattleTime), UpdateInterval);
        SetTimeText();
    }

    private void SetTimeText()
    {
        var (timeManager, battleManager) = (BattleTimeManager.Instance, BattleManager.Instance);
        var isBeforeFight = battleManager.IsInState(BattleManagerStateIdEnum.Prepare)
            || battleManager.IsInState(BattleManagerStateIdEnum.Readied);
        var seconds = isBeforeFight ? timeManager.GetPrepareRemainTimeInt()
            : timeManager.IsHasLimitTime() ? timeManager.GetFightingRemainTimeInt() : timeManager.GetFightingCumulativeTimeInt();
        if (seconds != shownSeconds)
        {
            shownSeconds = seconds;
            Write(seconds, timeText);
        }
    }
}
