namespace FleetClient;

/// <summary>
/// Passes received messages from the network threads to the main thread. Until the server has confirmed that the client
/// is ready, delivers only login messages and holds back the rest. <see cref="AddNetMsg"/> blocks other threads while
/// handlers run.
/// </summary>
public sealed class DeliverComp
{
    private const int FirstFeatureProtoId = 200;

    private readonly Lock gate = new(); // re-entered by handlers that add messages
    private readonly Queue<NetMsg> netMsgs = new();
    private readonly Queue<NetMsg> cacheNetMsgs = new();
    private bool isCanDeliveCacheNetMsg;

    public DeliverManager m_deliverManager { get; private set; } = new();

    /// <summary>Queues a message. Thread-safe.</summary>
    public void AddNetMsg(NetMsg msg)
    {
        lock (gate)
        {
            var isImmediate = isCanDeliveCacheNetMsg
                || msg.m_protoId is < FirstFeatureProtoId or ProtoIdDefine.ROLE_SWITCH_FB;
            (isImmediate ? netMsgs : cacheNetMsgs).Enqueue(msg);
        }
    }

    /// <summary>Delivers the messages that were held back, and all later ones immediately.</summary>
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
                // Handlers may add messages, which are delivered in the same frame.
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
