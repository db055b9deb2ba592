namespace FleetClient;

/// <summary>
/// Timer in battle time. Calls back at the end, and optionally at intervals. The callback's argument is true for the last
/// call.
/// </summary>
public sealed class BattleTimer(Action<bool> onTimer)
{
    private bool isDebug;
    private string name = "";
    private long lastUpdateTime;
    private bool isDelayed;
    private long delayEndTime;
    private long intervalTime;
    private long nextCallTime;
    private bool isForever;

    /// <summary>True while the timer isn't running.</summary>
    public bool IsFinish { get; set; } = true;

    /// <summary>Index in the list of <see cref="BattleTimerManager"/>.</summary>
    internal int Place { get; set; }

    /// <summary>End of the timer, in milliseconds of battle time.</summary>
    public long EndTime { get; set; }

    /// <summary>Remaining time in seconds.</summary>
    public float RemainTime => BattleMathf.MillisecondToSecond(Math.Max(EndTime - lastUpdateTime, 0));

    /// <param name="delay">Initial time without callbacks in seconds. The timer runs at least this long.</param>
    /// <param name="duration">Duration in seconds. Below 0 for no end.</param>
    /// <param name="interval">Seconds between callbacks; 0 for none.</param>
    public void Start(bool isDebug, string name, long currentTime, float delay, float duration, float interval)
    {
        (this.isDebug, this.name, lastUpdateTime) = (isDebug, name, currentTime);
        isForever = duration < 0;
        isDelayed = delay > 0;
        delayEndTime = currentTime + BattleMathf.SecondToMillisecond(delay);
        EndTime = currentTime + BattleMathf.SecondToMillisecond(isForever ? duration : MathF.Max(duration, delay));
        intervalTime = BattleMathf.SecondToMillisecond(MathF.Max(interval, 0));
        nextCallTime = currentTime + intervalTime;
        IsFinish = false;
    }

    /// <summary>Updates the timer. Returns true if it has ended.</summary>
    public bool Update(long currentTime)
    {
        if (IsFinish)
        {
            return true;
        }

        // No callback in the frame in which the initial delay ends.
        var mayCall = !isDelayed;
        isDelayed &= delayEndTime >= currentTime;
        lastUpdateTime = currentTime;
        if (mayCall && intervalTime >= 1)
        {
            nextCallTime = Math.Min(nextCallTime, currentTime + intervalTime);
            if (currentTime >= nextCallTime)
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

        nextCallTime = lastUpdateTime + intervalTime;
        onTimer(!isForever && IsFinish);
    }
}
