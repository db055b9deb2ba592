namespace FleetClient;

/// <summary>Updates all timers of the battle clock. Callbacks may start and stop any timer.</summary>
internal sealed class BattleTimerManager
{
    /// <summary>
    /// Running timers, the oldest first. A removed timer leaves a null entry until the end of the next update.
    /// </summary>
    private readonly List<BattleTimer?> timers = [];
    private int removedCount;

    /// <summary>Number of running timers.</summary>
    public int Count => timers.Count - removedCount;

    /// <summary>Updates the timers, the newest first, and removes ended ones.</summary>
    public void Update(long currentTime)
    {
        for (var i = timers.Count - 1; i >= 0; i--)
        {
            // A callback may have ended the battle and cleared the list.
            if (i < timers.Count && timers[i] is { } timer && timer.Update(currentTime))
            {
                Remove(timer);
            }
        }

        if (removedCount > 0)
        {
            RemoveStoppedTimers();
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
            removedCount++;
        }
    }

    public void Clear()
    {
        timers.Clear();
        removedCount = 0;
    }

    private void RemoveStoppedTimers()
    {
        var runningCount = 0;
        foreach (var timer in timers)
        {
            if (timer is not null)
            {
                timer.Place = runningCount++;
            }
        }

        timers.RemoveAll(static timer => timer is null);
        removedCount = 0;
    }
}
