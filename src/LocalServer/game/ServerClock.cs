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

    private readonly Lock gate = new();
    private long last;
    private long ahead;

    /// <summary>Current time in milliseconds.</summary>
    public long Now
    {
        get
        {
            lock (gate)
            {
                var now = machine.GetUtcNow().ToUnixTimeMilliseconds();
                ahead = now >= last ? 0 : Math.Max(ahead, last - now);
                return last = now + ahead;
            }
        }
    }

    /// <summary>Converts a time of this clock to system time.</summary>
    public long ToDate(long time)
    {
        lock (gate)
        {
            return time - ahead;
        }
    }

    /// <summary>State to save, for <see cref="GoOnFrom"/>.</summary>
    public long[] Keep()
    {
        var now = Now;
        return [now, now - ToDate(now)];
    }

    /// <summary>
    /// Continues from the saved state of another clock. Ignores a time beyond <see cref="End"/>, saved when the system clock
    /// was wrong by decades.
    /// </summary>
    public void GoOnFrom(long[]? kept)
    {
        lock (gate)
        {
            if (kept is [var time and < End, var before] && time > last)
            {
                (last, ahead) = (time, before);
            }
        }
    }
}
