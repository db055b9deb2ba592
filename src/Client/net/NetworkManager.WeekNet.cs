namespace FleetClient;

// The requests that wait for a reply, as the scripts and the other components see them.
public sealed partial class NetworkManager
{
    /// <inheritdoc cref="WeekNetComp.CanSend"/>
    public bool CanSend(int protoId) => m_weekNetComp.CanSend(protoId);

    /// <inheritdoc cref="WeekNetComp.IsNeedWait"/>
    public bool IsNeedWait(int protoId) => m_weekNetComp.IsNeedWait(protoId);

    /// <inheritdoc cref="WeekNetComp.RecordWaitingBackNetMsg"/>
    public void RecordWaitingBackNetMsg(NetMsg request) => m_weekNetComp.RecordWaitingBackNetMsg(request);

    /// <inheritdoc cref="WeekNetComp.OnReviceMsgId"/>
    public void OnReviceMsgId(int msgId) => m_weekNetComp.OnReviceMsgId(msgId);

    public bool IsWaitingNetMsg() => m_weekNetComp.IsWaitingNetMsg();

    public Dictionary<int, NetMsg> GetWaitingNetMsgDicByMsgId() => m_weekNetComp.GetWaitingNetMsgDicByMsgId();

    /// <inheritdoc cref="WeekNetComp.GetWaitingNetMsgIdString"/>
    public string GetWaitingNetMsgIdString() => m_weekNetComp.GetWaitingNetMsgIdString();

    /// <inheritdoc cref="WeekNetComp.IsWaiting"/>
    public bool IsWaitingProto(int protoId) => m_weekNetComp.IsWaiting(protoId);

    /// <summary>Whether a message with this number has come before. Asking counts as its coming. Any thread.</summary>
    public bool IsReceivedMsgId(int msgId) => !m_weekNetComp.ReceivedMsgIds.RecordReceivedMsgId(msgId);

    public void ClearReceivedMsgId() => m_weekNetComp.ReceivedMsgIds.ClearReceivedMsgId();

    /// <summary>Forgets the pushes of a session that has ended: the next one counts its own anew. Any thread.</summary>
    internal void ForgetPushes()
    {
        LastPushIndex = 0;
        ClearReceivedMsgId();
        m_pushReplyComp.Forget();
    }

    /// <summary>Has a push acknowledged. Any thread.</summary>
    public void AddPushMsgId(int msgId)
    {
        if (m_isInit)
        {
            m_pushReplyComp.AddPushMsgId(msgId);
        }
    }
}
