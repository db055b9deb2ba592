namespace FleetClient;

/// <summary>
/// Message that was received, or request that waits for its reply. Instances are shared by queues and handlers, so don't
/// modify them. Handlers may keep them.
/// </summary>
public sealed class NetMsg(int msgId, int protoId, byte[] bytes)
{
    /// <summary>
    /// Id of a request, repeated in its reply. Negative for push messages, 0 for KCP and internal messages.
    /// </summary>
    public int m_msgId = msgId;

    /// <summary>Type of the message: a value of <see cref="ProtoIdDefine"/>.</summary>
    public int m_protoId = protoId;

    /// <summary>Encoded message. For a request that may be resent, the complete frame including its length field.</summary>
    public byte[] m_msgBodyBytes = bytes;

    /// <summary>Time at which the request times out, in seconds of real time since the start; -1 for never.</summary>
    public float m_timeOut = -1;

    /// <summary>Number of remaining resends.</summary>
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
