namespace FleetClient.LocalServer;

/// <summary>
/// Clock that never goes back. If the system clock is set back, this clock stays ahead of it, even after a
/// restart; otherwise everything in progress would pause until the system clock has caught up. Dates still follow
/// the system clock. Thread-safe.
/// </summary>
public sealed class ServerClock(TimeProvider machine)
{
    /// <summary>Upper limit in milliseconds, because messages store seconds in 32 bits.</summary>
    private const long End = int.MaxValue * 1000L;

    private readonly Lock clockLock = new();
    private long lastTime;
    private long offset;

    /// <summary>Current time in milliseconds.</summary>
    public long Now
    {
        get
        {
            lock (clockLock)
            {
                var systemTime = machine.GetUtcNow().ToUnixTimeMilliseconds();
                offset = systemTime >= lastTime ? 0 : Math.Max(offset, lastTime - systemTime);
                return lastTime = systemTime + offset;
            }
        }
    }

    /// <summary>Converts a time of this clock to system time.</summary>
    public long ToDate(long time)
    {
        lock (clockLock)
        {
            return time - offset;
        }
    }

    /// <summary>State to save, for <see cref="RestoreState"/>.</summary>
    public long[] GetState()
    {
        var now = Now;
        return [now, now - ToDate(now)];
    }

    /// <summary>
    /// Continues from the saved state of another clock. Ignores a time beyond <see cref="End"/>, saved when the system clock
    /// was wrong by decades.
    /// </summary>
    public void RestoreState(long[]? savedState)
    {
        lock (clockLock)
        {
            if (savedState is [var savedTime and < End, var savedOffset] && savedTime > lastTime)
            {
                (lastTime, offset) = (savedTime, savedOffset);
            }
        }
    }
}
