namespace FleetClient;

// The requests that wait for a reply, as the scripts and the other components see them.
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

    /// <summary>Whether a message with this number has come before. Asking counts as its coming. Any thread.</summary>
    public bool IsReceivedMsgId(int msgId) => !weekNetComp.ReceivedMsgIds.RecordReceivedMsgId(msgId);

    public void ClearReceivedMsgId() => weekNetComp.ReceivedMsgIds.ClearReceivedMsgId();

    /// <summary>Forgets the pushes of a session that has ended: the next one counts its own anew. Any thread.</summary>
    internal void ForgetPushes()
    {
        LastPushIndex = 0;
        ClearReceivedMsgId();
        pushReplyComp.Forget();
    }

    /// <summary>Has a push acknowledged. Any thread.</summary>
    public void AddPushMsgId(int msgId)
    {
        if (m_isInit)
        {
            pushReplyComp.AddPushMsgId(msgId);
        }
    }
}
