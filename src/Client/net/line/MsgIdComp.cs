namespace FleetClient;

/// <summary>Numbers the messages that the client sends: 1, 2, 3 and so on. Main thread.</summary>
public sealed class MsgIdComp
{
    private int m_msgId;

    /// <summary>The next number. After the largest one comes 0, and no number counts as received any more.</summary>
    public int Get()
    {
        if (m_msgId < int.MaxValue)
        {
            return ++m_msgId;
        }

        NetworkManager.Instance.ClearReceivedMsgId();
        return m_msgId = 0;
    }

    public void Reset(int last = 0) => m_msgId = last;
}
