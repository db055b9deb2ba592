namespace FleetClient;

/// <summary>The numbers of the messages that have arrived, so that none is delivered twice. Any thread.</summary>
public sealed class ReceivedMsgIds
{
    private const int Most = 50_000;

    private readonly Lock gate = new();
    private readonly HashSet<int> receivedMsgIdDic = [];

    /// <summary>Whether the number is new, which it then no longer is. A full set begins anew.</summary>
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
