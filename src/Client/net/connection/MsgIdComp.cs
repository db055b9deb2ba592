namespace FleetClient;

/// <summary>Numbers the messages that the client sends: 1, 2, 3 and so on. Main thread.</summary>
public sealed class MsgIdComp
{
    private int msgId;

    /// <summary>The next number. After the largest one comes 0, and no number counts as received any more.</summary>
    public int Get()
    {
        if (msgId < int.MaxValue)
        {
            return ++msgId;
        }

        NetworkManager.Instance.ClearReceivedMsgId();
        return msgId = 0;
    }

    public void Reset(int last = 0) => msgId = last;
}
