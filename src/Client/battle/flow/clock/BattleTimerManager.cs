namespace FleetClient;

/// <summary>The timers that run on a battle's clock. Their calls may start and end any of them.</summary>
internal sealed class BattleTimerManager
{
    private readonly List<BattleTimer> timers = [];

    /// <summary>How many run.</summary>
    public int Count => timers.Count;

    /// <summary>The youngest comes first. Those that have ended leave.</summary>
    public void Update(long currentTime)
    {
        for (var i = timers.Count - 1; i >= 0; i--)
        {
            // A call may have ended several.
            i = Math.Min(i, timers.Count - 1);
            if (i >= 0 && timers[i] is var timer && timer.Update(currentTime))
            {
                Remove(timer);
            }
        }
    }

    public void Start(BattleTimer timer) => timers.Add(timer);

    public void Remove(BattleTimer timer) => timers.Remove(timer);

    public void Clear() => timers.Clear();
}
