namespace FleetClient;

/// <summary>
/// Passes received messages from the network threads to the main thread. Until the server has confirmed that the client
/// is ready, delivers only login messages and holds back the rest. <see cref="AddNetMsg"/> blocks other threads while
/// handlers run.
/// </summary>
public sealed class DeliverComp
{
    private const int FirstFeatureProtoId = 200;

    private readonly Lock queueLock = new(); // re-entered by handlers that add messages
    private readonly Queue<NetMsg> netMsgs = new();
    private readonly Queue<NetMsg> delayedNetMsgs = new();
    private bool isDeliveryStarted;

    public DeliverManager m_deliverManager { get; private set; } = new();

    /// <summary>Queues a message. Thread-safe.</summary>
    public void AddNetMsg(NetMsg msg)
    {
        lock (queueLock)
        {
            var isImmediate = isDeliveryStarted
                || msg.m_protoId is < FirstFeatureProtoId or ProtoIdDefine.ROLE_SWITCH_FB;
            (isImmediate ? netMsgs : delayedNetMsgs).Enqueue(msg);
        }
    }

    /// <summary>Delivers the messages that were held back, and all later ones immediately.</summary>
    public void StartDelivery()
    {
        lock (queueLock)
        {
            isDeliveryStarted = true;
        }
    }

    public void Update()
    {
        lock (queueLock)
        {
            try
            {
                // Handlers may add messages, which are delivered in the same frame.
                do
                {
                    DeliverMessages();
                }
                while (netMsgs.Count > 0);
            }
            catch (Exception exception)
            {
                Logger.LogErrorUnlimited(
                    $"Deliver : Message({exception.Message}) : StackTrace({exception.StackTrace})");
                throw;
            }
        }
    }

    private void DeliverMessages()
    {
        while (netMsgs.TryDequeue(out var msg))
        {
            m_deliverManager.TriggerEvent(msg.m_protoId, msg);
        }

        while (isDeliveryStarted && delayedNetMsgs.TryDequeue(out var msg))
        {
            NetworkEvents.MessageReceived.Raise(msg);
            m_deliverManager.TriggerEvent(msg.m_protoId, msg);
        }
    }

    public void Destroy()
    {
        lock (queueLock)
        {
            netMsgs.Clear();
            delayedNetMsgs.Clear();
            isDeliveryStarted = false;
            m_deliverManager = new DeliverManager();
        }
    }
}
