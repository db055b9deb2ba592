namespace FleetClient;

/// <summary>The timers that run on a battle's clock. Their calls may start and end any of them.</summary>
internal sealed class BattleTimerManager
{
    /// <summary>The oldest first. One that ends leaves a gap until the next update has passed.</summary>
    private readonly List<BattleTimer?> timers = [];
    private int gaps;

    /// <summary>How many run.</summary>
    public int Count => timers.Count - gaps;

    /// <summary>The youngest comes first. Those that have ended leave.</summary>
    public void Update(long currentTime)
    {
        for (var i = timers.Count - 1; i >= 0; i--)
        {
            // A call may have ended the whole battle.
            if (i < timers.Count && timers[i] is { } timer && timer.Update(currentTime))
            {
                Remove(timer);
            }
        }

        if (gaps > 0)
        {
            CloseGaps();
        }
    }

    public void Start(BattleTimer timer)
    {
        timer.Place = timers.Count;
        timers.Add(timer);
    }

    public void Remove(BattleTimer timer)
    {
        if (timer.Place < timers.Count && timers[timer.Place] == timer)
        {
            timers[timer.Place] = null;
            gaps++;
        }
    }

    public void Clear()
    {
        timers.Clear();
        gaps = 0;
    }

    private void CloseGaps()
    {
        var running = 0;
        foreach (var timer in timers)
        {
            if (timer is not null)
            {
                timer.Place = running++;
            }
        }

        timers.RemoveAll(static timer => timer is null);
        gaps = 0;
    }
}
