namespace FleetClient;

// Requests that are waiting for a reply.
public sealed partial class NetworkManager
{
    /// <inheritdoc cref="WeekNetComp.CanSend"/>
    public bool CanSend(int protoId) => weekNetComp.CanSend(protoId);

    /// <inheritdoc cref="WeekNetComp.IsNeedWait"/>
    public bool IsNeedWait(int protoId) => weekNetComp.IsNeedWait(protoId);

    /// <inheritdoc cref="WeekNetComp.RecordWaitingBackNetMsg"/>
    public void RecordWaitingBackNetMsg(NetMsg request) => weekNetComp.RecordWaitingBackNetMsg(request);

    /// <inheritdoc cref="WeekNetComp.OnReviceMsgId"/>
    public void OnReviceMsgId(int msgId) => weekNetComp.OnReviceMsgId(msgId);

    public bool IsWaitingNetMsg() => weekNetComp.IsWaitingNetMsg();

    public Dictionary<int, NetMsg> GetWaitingNetMsgDicByMsgId() => weekNetComp.GetWaitingNetMsgDicByMsgId();

    /// <inheritdoc cref="WeekNetComp.GetWaitingNetMsgIdString"/>
    public string GetWaitingNetMsgIdString() => weekNetComp.GetWaitingNetMsgIdString();

    /// <inheritdoc cref="WeekNetComp.IsWaiting"/>
    public bool IsWaitingProto(int protoId) => weekNetComp.IsWaiting(protoId);

    /// <summary>True if a message with this id was already received. Also marks the id as received. Thread-safe.</summary>
    public bool IsReceivedMsgId(int msgId) => !weekNetComp.ReceivedMsgIds.TryAdd(msgId);

    public void ClearReceivedMsgId() => weekNetComp.ReceivedMsgIds.Clear();

    /// <summary>
    /// Clears the state of received push messages after a session has ended, because the next session restarts their ids.
    /// Thread-safe.
    /// </summary>
    internal void ClearPushState()
    {
        LastPushIndex = 0;
        ClearReceivedMsgId();
        pushReplyComp.Clear();
    }

    /// <summary>Queues an acknowledgement for a push message. Thread-safe.</summary>
    public void AddPushMsgId(int msgId)
    {
        if (m_isInit)
        {
            pushReplyComp.AddPushMsgId(msgId);
        }
    }
}
