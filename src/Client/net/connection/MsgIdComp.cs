namespace FleetClient;

/// <summary>Generates the ids of sent messages: 1, 2, 3 and so on. Main thread only.</summary>
public sealed class MsgIdComp
{
    private int msgId;

    /// <summary>Returns the next id. After the largest id it restarts at 0 and clears the list of received ids.</summary>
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
