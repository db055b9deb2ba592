namespace FleetClient;

/// <summary>
/// Things of a map that wait to be shown, one at each turn of the client's tick queue, so that a large map opens without a
/// hitch.
/// </summary>
/// <param name="show">Shows the thing with this number.</param>
internal sealed class TurnQueue(Action<int> show)
{
    private readonly Queue<int> waiting = new();
    private readonly HashSet<int> known = [];
    private Action? tick;

    /// <summary>What waits already keeps its place.</summary>
    public void Add(int id)
    {
        if (known.Add(id))
        {
            waiting.Enqueue(id);
            UpdateTickQueueHandler.AddTick(this, tick ??= Tick);
        }
    }

    public void Clear()
    {
        waiting.Clear();
        known.Clear();
        if (tick is not null)
        {
            UpdateTickQueueHandler.DelTick(tick);
        }
    }

    private void Tick()
    {
        if (waiting.TryDequeue(out var id))
        {
            known.Remove(id);
            if (waiting.Count > 0)
            {
                UpdateTickQueueHandler.AddTick(this, tick!);
            }

            show(id);
        }
    }
}
