namespace FleetClient;

/// <summary>
/// One message, received or waiting for its reply. Queues, waiting lists and listeners share the same record, and a
/// listener may keep it.
/// </summary>
public sealed class NetMsg(int msgId, int protoId, byte[] bytes)
{
    /// <summary>A request's number, which its reply repeats; negative for pushes, 0 over KCP or from within.</summary>
    public int m_msgId = msgId;

    /// <summary>A value of <see cref="ProtoIdDefine"/>.</summary>
    public int m_protoId = protoId;

    /// <summary>The encoded message; for a request that may be sent again, its whole frame with the length.</summary>
    public byte[] m_msgBodyBytes = bytes;

    /// <summary>Real time in seconds since the start at which a request counts as unanswered; -1 for never.</summary>
    public float m_timeOut = -1;

    /// <summary>How often a request may still be sent again.</summary>
    public int m_canResendCount;

    public void Destroy()
    {
        m_msgId = 0;
        m_protoId = 0;
        m_msgBodyBytes = [];
        m_timeOut = -1;
        m_canResendCount = 0;
    }

    public override string ToString() => $"index:{m_msgId},cmd:{m_protoId},canResendCount:{m_canResendCount}";
}
