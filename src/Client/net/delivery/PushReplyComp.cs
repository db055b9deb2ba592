using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Tells the server about once a second which of its pushes have arrived.</summary>
public sealed class PushReplyComp
{
    private const float m_nextSendTimeTV = 1f;

    private readonly Lock gate = new();
    private readonly C2SPushReply m_c2sPushReply = new();
    private readonly HashSet<int> m_pushMsgIds = [];
    private float m_nextSendTime;

    /// <summary>Any thread.</summary>
    public void AddPushMsgId(int msgId)
    {
        lock (gate)
        {
            if (m_pushMsgIds.Count == 0)
            {
                m_nextSendTime = m_nextSendTimeTV;
            }

            m_pushMsgIds.Add(msgId);
        }
    }

    public void Update()
    {
        lock (gate)
        {
            if (m_pushMsgIds.Count == 0)
            {
                return;
            }

            m_nextSendTime -= Clock.UnscaledDelta;
            if (m_nextSendTime <= 0)
            {
                m_c2sPushReply.index.Clear();
                m_c2sPushReply.index.AddRange(m_pushMsgIds);
                m_pushMsgIds.Clear();
                NetworkManager.Instance.SendMessage(ProtoIdDefine.COMMON_PUSH_REPLY, m_c2sPushReply);
            }
        }
    }

    public void Destroy() => Forget();

    /// <summary>Acknowledges no more of what has come so far. Any thread.</summary>
    public void Forget()
    {
        lock (gate)
        {
            m_pushMsgIds.Clear();
            m_nextSendTime = 0;
        }
    }
}
