namespace FleetClient;

/// <summary>Ids of received messages, to detect duplicates. Thread-safe.</summary>
public sealed class ReceivedMsgIds
{
    private const int Most = 50_000;

    private readonly Lock gate = new();
    private readonly HashSet<int> receivedMsgIdDic = [];

    /// <summary>Adds an id. Returns false if it was already received. The set is cleared when it is full.</summary>
    public bool RecordReceivedMsgId(int msgId)
    {
        lock (gate)
        {
            if (receivedMsgIdDic.Contains(msgId))
            {
                return false;
            }

            if (receivedMsgIdDic.Count > Most)
            {
                receivedMsgIdDic.Clear();
            }

            return receivedMsgIdDic.Add(msgId);
        }
    }

    public void ClearReceivedMsgId()
    {
        lock (gate)
        {
            receivedMsgIdDic.Clear();
        }
    }
}
