namespace FleetClient;

/// <summary>The numbers of the messages that have arrived, so that none is delivered twice. Any thread.</summary>
public sealed class ReceivedMsgIds
{
    private const int Most = 50_000;

    private readonly Lock gate = new();
    private readonly HashSet<int> m_receivedMsgIdDic = [];

    /// <summary>Whether the number is new, which it then no longer is. A full set begins anew.</summary>
    public bool RecordReceivedMsgId(int msgId)
    {
        lock (gate)
        {
            if (m_receivedMsgIdDic.Contains(msgId))
            {
                return false;
            }

            if (m_receivedMsgIdDic.Count > Most)
            {
                m_receivedMsgIdDic.Clear();
            }

            return m_receivedMsgIdDic.Add(msgId);
        }
    }

    public void ClearReceivedMsgId()
    {
        lock (gate)
        {
            m_receivedMsgIdDic.Clear();
        }
    }
}
