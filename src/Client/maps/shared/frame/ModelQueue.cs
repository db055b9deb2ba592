namespace FleetClient;

/// <summary>
/// Has things load their models one a turn of the client's tick queue, in the order in which they came, so that a full map
/// opens without a hitch.
/// </summary>
public sealed class ModelQueue<T>
{
    private readonly Queue<T> waiting = new();
    private readonly Action<T> show;
    private readonly Action tick;

    public ModelQueue(Action<T> show) => (this.show, tick) = (show, TickOnce);

    public void Add(T thing)
    {
        waiting.Enqueue(thing);
        UpdateTickQueueHandler.AddTick(this, tick);
    }

    public void Clear()
    {
        waiting.Clear();
        UpdateTickQueueHandler.DelTick(tick);
    }

    private void TickOnce()
    {
        if (waiting.TryDequeue(out var thing))
        {
            if (waiting.Count > 0)
            {
                UpdateTickQueueHandler.AddTick(this, tick);
            }

            show(thing);
        }
    }
}
