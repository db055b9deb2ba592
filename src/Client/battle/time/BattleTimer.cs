namespace FleetClient;

/// <summary>
/// Calls back after some time of a battle's clock, and every interval until then. The call tells whether it is the last.
/// </summary>
public sealed class BattleTimer(Action<bool> callBack)
{
    private bool isDebug;
    private string name = "";
    private long now;
    private bool isDelayed;
    private long delayEnd;
    private long intervalTime;
    private long nextCall;
    private bool isForever;

    /// <summary>True while it doesn't run.</summary>
    public bool IsFinish { get; set; } = true;

    /// <summary>Where it stands among those that run; kept by their manager.</summary>
    internal int Place { get; set; }

    /// <summary>When it ends, in milliseconds of the clock.</summary>
    public long EndTime { get; set; }

    /// <summary>Seconds left.</summary>
    public float RemainTime => BattleMathf.MillisecondToSecond(Math.Max(EndTime - now, 0));

    /// <param name="delay">Seconds without a call at the beginning. At least so long it runs.</param>
    /// <param name="total">Seconds; without end below 0.</param>
    /// <param name="interval">Seconds between calls; none for 0.</param>
    public void Start(bool isDebug, string name, long currentTime, float delay, float total, float interval)
    {
        (this.isDebug, this.name, now) = (isDebug, name, currentTime);
        isForever = total < 0;
        isDelayed = delay > 0;
        delayEnd = currentTime + BattleMathf.SecondToMillisecond(delay);
        EndTime = currentTime + BattleMathf.SecondToMillisecond(isForever ? total : MathF.Max(total, delay));
        intervalTime = BattleMathf.SecondToMillisecond(MathF.Max(interval, 0));
        nextCall = currentTime + intervalTime;
        IsFinish = false;
    }

    /// <summary>Answers whether it has ended.</summary>
    public bool Update(long currentTime)
    {
        if (IsFinish)
        {
            return true;
        }

        // There is no call in the frame in which the delay ends.
        var mayCall = !isDelayed;
        isDelayed &= delayEnd >= currentTime;
        now = currentTime;
        if (mayCall && intervalTime >= 1)
        {
            nextCall = Math.Min(nextCall, currentTime + intervalTime);
            if (currentTime >= nextCall)
            {
                Call();
            }
        }

        if (!isForever && !IsFinish && currentTime >= EndTime)
        {
            IsFinish = true;
            Call();
        }

        return IsFinish;
    }

    private void Call()
    {
        if (isDebug)
        {
            Logger.LogWarnUnlimited($"Battle Timer CallBack : m_name({name})");
        }

        nextCall = now + intervalTime;
        callBack(!isForever && IsFinish);
    }
}
