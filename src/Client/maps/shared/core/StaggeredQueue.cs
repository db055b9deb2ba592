namespace FleetClient;

/// <summary>
/// Queue that creates one map object per turn of the client's tick queue, so that opening a large map doesn't freeze the
/// game.
/// </summary>
public sealed class StaggeredQueue<T> where T : notnull
{
    private readonly Queue<T> waiting = new();
    private readonly HashSet<T> known = [];
    private readonly Action<T> show;
    private readonly Action tick;

    public StaggeredQueue(Action<T> show) => (this.show, tick) = (show, Tick);

    /// <summary>Queues the creation of an object. Ignored if the object is already queued.</summary>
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
