namespace FleetClient;

/// <summary>
/// Hands received messages over to the main thread. Until the server has confirmed that the client is ready, only the
/// messages that lead there are delivered and all others wait. Other threads that add a message wait while listeners
/// run.
/// </summary>
public sealed class DeliverComp
{
    private const int FirstFeatureProtoId = 200;

    private readonly Lock gate = new(); // re-entered by listeners that add messages
    private readonly Queue<NetMsg> m_netMsgs = new();
    private readonly Queue<NetMsg> m_cacheNetMsgs = new();
    private bool m_isCanDeliveCacheNetMsg;

    public DeliverManager m_deliverManager { get; private set; } = new();

    /// <summary>Queues a message. Any thread.</summary>
    public void AddNetMsg(NetMsg msg)
    {
        lock (gate)
        {
            var isImmediate = m_isCanDeliveCacheNetMsg
                || msg.m_protoId is < FirstFeatureProtoId or ProtoIdDefine.ROLE_SWITCH_FB;
            (isImmediate ? m_netMsgs : m_cacheNetMsgs).Enqueue(msg);
        }
    }

    /// <summary>Lets the waiting messages follow in this frame, and all later ones through.</summary>
    public void OpenGate()
    {
        lock (gate)
        {
            m_isCanDeliveCacheNetMsg = true;
        }
    }

    public void Update()
    {
        lock (gate)
        {
            try
            {
                // Listeners may add messages, which still belong to this frame.
                do
                {
                    Deliver();
                }
                while (m_netMsgs.Count > 0);
            }
            catch (Exception failure)
            {
                Logger.LogErrorUnlimited(
                    $"Deliver : Message({failure.Message}) : StackTrace({failure.StackTrace})");
                throw;
            }
        }
    }

    private void Deliver()
    {
        while (m_netMsgs.TryDequeue(out var msg))
        {
            m_deliverManager.TriggerEvent(msg.m_protoId, msg);
        }

        while (m_isCanDeliveCacheNetMsg && m_cacheNetMsgs.TryDequeue(out var msg))
        {
            NetworkEvents.Received.Raise(msg);
            m_deliverManager.TriggerEvent(msg.m_protoId, msg);
        }
    }

    public void Destroy()
    {
        lock (gate)
        {
            m_netMsgs.Clear();
            m_cacheNetMsgs.Clear();
            m_isCanDeliveCacheNetMsg = false;
            m_deliverManager = new DeliverManager();
        }
    }
}
