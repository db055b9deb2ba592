namespace FleetClient;

/// <summary>Countdown of the preparation phase.</summary>
internal sealed class PrepareTimeComp(float limitTime)
{
    private long currentTime;
    private long readyEndTime = BattleMathf.SecondToMillisecond(limitTime);

    public int RemainTimeInt { get; private set; } = BattleMathf.CeilToInt(limitTime);

    public void Update(long delta)
    {
        currentTime += delta;
        RemainTimeInt = BattleMathf.CeilToInt(BattleMathf.MillisecondToSecond(readyEndTime - currentTime));
    }

    public void Sync(long current, long readyEnd) => (currentTime, readyEndTime) = (current, readyEnd);
}
