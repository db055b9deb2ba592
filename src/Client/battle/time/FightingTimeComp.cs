namespace FleetClient;

/// <summary>Duration of the fight and, if there is a time limit, remaining time.</summary>
internal sealed class FightingTimeComp
{
    private readonly float limitSeconds;
    private long currentTime;
    private long startTime;
    private long finishTime;

    /// <param name="limitSeconds">Time limit in seconds. 0 or less for none.</param>
    public FightingTimeComp(float limitSeconds)
    {
        this.limitSeconds = limitSeconds;
        Reset();
    }

    public bool HasLimitTime => limitSeconds > 0;

    /// <summary>Seconds since the start of the fight.</summary>
    public float CumulativeTime { get; private set; }

    public int CumulativeTimeInt { get; private set; }

    public float RemainTime { get; private set; }

    public int RemainTimeInt { get; private set; }

    public bool IsOver { get; private set; }

    public void Reset()
    {
        (currentTime, startTime, finishTime) = (0, 0, BattleMathf.SecondToMillisecond(limitSeconds));
        (CumulativeTime, CumulativeTimeInt) = (0, 0);
        (RemainTime, RemainTimeInt) = (limitSeconds, BattleMathf.CeilToInt(limitSeconds));
        IsOver = false;
    }

    public void Update(long elapsedMilliseconds)
    {
        currentTime += elapsedMilliseconds;
        CumulativeTime = BattleMathf.MillisecondToSecond(currentTime - startTime);
        CumulativeTimeInt = BattleMathf.CeilToInt(CumulativeTime);
        if (HasLimitTime)
        {
            RemainTime = BattleMathf.MillisecondToSecond(finishTime - currentTime);
            RemainTimeInt = BattleMathf.CeilToInt(RemainTime);

            // The last frame ends slightly after the limit, which doesn't count as another second.
            CumulativeTimeInt = Math.Min(CumulativeTimeInt, (int)((finishTime - startTime) / 1000));
        }

        IsOver |= RemainTimeInt < 1;
    }

    public void Sync(long current, long start, long finish) =>
        (currentTime, startTime, finishTime) = (current, start, finish);

    public void SyncReplay(long current) => currentTime = current;
}
