namespace FleetClient;

/// <summary>
/// Queue that creates one map object per turn of the client's tick queue, so that opening a large map doesn't freeze the
/// game.
/// </summary>
public sealed class StaggeredQueue<T> where T : notnull
{
    private readonly Queue<T> queue = new();
    private readonly HashSet<T> queuedItems = [];
    private readonly Action<T> createItem;
    private readonly Action tick;

    public StaggeredQueue(Action<T> show) => (this.createItem, tick) = (show, Tick);

    /// <summary>Queues the creation of an object. Ignored if the object is already queued.</summary>
    public void Add(T item)
    {
        if (queuedItems.Add(item))
        {
            queue.Enqueue(item);
            UpdateTickQueueHandler.AddTick(this, tick);
        }
    }

    public void Clear()
    {
        queue.Clear();
        queuedItems.Clear();
        UpdateTickQueueHandler.DelTick(tick);
    }

    private void Tick()
    {
        if (queue.TryDequeue(out var item))
        {
            queuedItems.Remove(item);
            if (queue.Count > 0)
            {
                UpdateTickQueueHandler.AddTick(this, tick);
            }

            createItem(item);
        }
    }
}
