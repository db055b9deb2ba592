namespace FleetClient;

/// <summary>Generates the ids of sent messages: 1, 2, 3 and so on. Main thread only.</summary>
public sealed class MsgIdComp
{
    private int lastMsgId;

    /// <summary>Returns the next id. After the largest id it restarts at 0 and clears the list of received ids.</summary>
    public int Get()
    {
        if (lastMsgId < int.MaxValue)
        {
            return ++lastMsgId;
        }

        NetworkManager.Instance.ClearReceivedMsgId();
        return lastMsgId = 0;
    }

    public void Reset(int last = 0) => lastMsgId = last;
}
