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
    private readonly Queue<NetMsg> netMsgs = new();
    private readonly Queue<NetMsg> cacheNetMsgs = new();
    private bool isCanDeliveCacheNetMsg;

    public DeliverManager m_deliverManager { get; private set; } = new();

    /// <summary>Queues a message. Any thread.</summary>
    public void AddNetMsg(NetMsg msg)
    {
        lock (gate)
        {
            var isImmediate = isCanDeliveCacheNetMsg
                || msg.m_protoId is < FirstFeatureProtoId or ProtoIdDefine.ROLE_SWITCH_FB;
            (isImmediate ? netMsgs : cacheNetMsgs).Enqueue(msg);
        }
    }

    /// <summary>Lets the waiting messages follow in this frame, and all later ones through.</summary>
    public void OpenGate()
    {
        lock (gate)
        {
            isCanDeliveCacheNetMsg = true;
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
                while (netMsgs.Count > 0);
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
        while (netMsgs.TryDequeue(out var msg))
        {
            m_deliverManager.TriggerEvent(msg.m_protoId, msg);
        }

        while (isCanDeliveCacheNetMsg && cacheNetMsgs.TryDequeue(out var msg))
        {
            NetworkEvents.Received.Raise(msg);
            m_deliverManager.TriggerEvent(msg.m_protoId, msg);
        }
    }

    public void Destroy()
    {
        lock (gate)
        {
            netMsgs.Clear();
            cacheNetMsgs.Clear();
            isCanDeliveCacheNetMsg = false;
            m_deliverManager = new DeliverManager();
        }
    }
}
