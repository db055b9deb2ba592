namespace FleetClient;

/// <summary>Counts down the time that players have to draw up their ships.</summary>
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
