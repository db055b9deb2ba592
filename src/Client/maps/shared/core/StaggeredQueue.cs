namespace FleetClient;

/// <summary>
/// Things of a map that wait to be shown, one at each turn of the client's tick queue, so that a large map opens without a
/// hitch.
/// </summary>
public sealed class StaggeredQueue<T> where T : notnull
{
    private readonly Queue<T> waiting = new();
    private readonly HashSet<T> known = [];
    private readonly Action<T> show;
    private readonly Action tick;

    public StaggeredQueue(Action<T> show) => (this.show, tick) = (show, Tick);

    /// <summary>What waits already keeps its place.</summary>
    public void Add(T thing)
    {
        if (known.Add(thing))
        {
            waiting.Enqueue(thing);
            UpdateTickQueueHandler.AddTick(this, tick);
        }
    }

    public void Clear()
    {
        waiting.Clear();
        known.Clear();
        UpdateTickQueueHandler.DelTick(tick);
    }

    private void Tick()
    {
        if (waiting.TryDequeue(out var thing))
        {
            known.Remove(thing);
            if (waiting.Count > 0)
            {
                UpdateTickQueueHandler.AddTick(this, tick);
            }

            show(thing);
        }
    }
}
