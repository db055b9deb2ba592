namespace FleetClient;

/// <summary>Ids of received messages, to detect duplicates. Thread-safe.</summary>
public sealed class ReceivedMsgIds
{
    private const int MaxCount = 50_000;

    private readonly Lock idsLock = new();
    private readonly HashSet<int> receivedIds = [];

    /// <summary>Adds an id. Returns false if it was already received. The set is cleared when it is full.</summary>
    public bool TryAdd(int msgId)
    {
        lock (idsLock)
        {
            if (receivedIds.Contains(msgId))
            {
                return false;
            }

            if (receivedIds.Count > MaxCount)
            {
                receivedIds.Clear();
            }

            return receivedIds.Add(msgId);
        }
    }

    public void Clear()
    {
        lock (idsLock)
        {
            receivedIds.Clear();
        }
    }
}
