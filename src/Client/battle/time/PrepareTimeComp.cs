/*
 * Adds up elapsed battle time and derives the full seconds left until the end time.
 */
namespace FleetClient;

/// <summary>Countdown of the preparation phase.</summary>
internal sealed class PrepareTimeComp(float limitSeconds)
{
    private long currentTime;
    private long readyEndTime = BattleMathf.SecondToMillisecond(limitSeconds);

    public int RemainTimeInt { get; private set; } = BattleMathf.CeilToInt(limitSeconds);

    public void Update(long elapsedMilliseconds)
    {
        currentTime += elapsedMilliseconds;
        // Not clamped: 1 ms left gives 1, 1500 ms past the end gives -1.
        RemainTimeInt = BattleMathf.CeilToInt(BattleMathf.MillisecondToSecond(readyEndTime - currentTime));
    }

    /// <summary>
    /// RemainTimeInt keeps its old value until the next Update.
    /// </summary>
    public void Sync(long current, long readyEnd) => (currentTime, readyEndTime) = (current, readyEnd);
}
