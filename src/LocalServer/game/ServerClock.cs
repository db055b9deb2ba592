namespace FleetClient.LocalServer;

/// <summary>
/// A clock that never goes back. When the machine's is set back, this one goes on ahead of it, also behind a restart, or all
/// that is under way would stand still for as long. Dates are the machine's. Any thread.
/// </summary>
public sealed class ServerClock(TimeProvider machine)
{
    /// <summary>Messages name the second in 32 bits.</summary>
    private const long End = int.MaxValue * 1000L;

    private readonly Lock gate = new();
    private long last;
    private long ahead;

    /// <summary>In milliseconds.</summary>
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

    /// <summary>What the machine's clock shows at a time of this one.</summary>
    public long ToDate(long time)
    {
        lock (gate)
        {
            return time - ahead;
        }
    }

    /// <summary>What <see cref="GoOnFrom"/> needs to know.</summary>
    public long[] Keep()
    {
        var now = Now;
        return [now, now - ToDate(now)];
    }

    /// <summary>Goes on from what another clock has kept, unless that was ahead by decades.</summary>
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
