namespace FleetClient;

/// <summary>Who listens to which kind of message. Main thread.</summary>
public sealed class DeliverManager
{
    /// <summary>Replaced as a whole at every change, so that listeners may come and go while one is told.</summary>
    private readonly Dictionary<int, Listener[]> eventListenerDic = [];

    /// <summary>Kinds that nobody needs to listen to.</summary>
    private readonly HashSet<int> dontLogNoListenerDic = [ProtoIdDefine.FIGHT_UP_RAPID_DATA];

    /// <summary>Takes a listener for the record, which is called twice when it is added twice.</summary>
    public void AddListener(int protoId, Action<NetMsg> listener) => Add(protoId, new Listener(listener, listener));

    /// <summary>Takes a listener for the message itself.</summary>
    public void AddListener<T>(int protoId, Action<T> listener)
        where T : class => Add(protoId, new Listener(listener, msg =>
        {
            if (ProtobufNetUtil.Deserialize<T>(msg.m_msgBodyBytes) is { } message)
            {
                listener(message);
            }
        }));

    public void RemoveListener(int protoId, Delegate listener)
    {
        if (!eventListenerDic.TryGetValue(protoId, out var listeners))
        {
            throw new InvalidOperationException($"DeliverManager.RemoveListener : protoId({protoId}) no listener");
        }

        var last = Array.FindLastIndex(listeners, known => known.Owner.Equals(listener));
        if (last >= 0 && listeners.Length == 1)
        {
            eventListenerDic.Remove(protoId);
        }
        else if (last >= 0)
        {
            eventListenerDic[protoId] = [.. listeners[..last], .. listeners[(last + 1)..]];
        }
    }

    /// <summary>
    /// Hands a message to its listeners in their order, up to the first that fails, and to the battle world.
    /// </summary>
    public void TriggerEvent(int protoId, NetMsg msg)
    {
        if (eventListenerDic.TryGetValue(protoId, out var listeners))
        {
            try
            {
                foreach (var listener in listeners)
                {
                    listener.Tell(msg);
                }
            }
            catch (Exception failure)
            {
                Logger.LogErrorUnlimited($"Deliver Trigger Event : protoId({protoId}) :  : Exception({failure})");
            }
        }
        else
        {
            ReportNoListener(protoId);
        }

        if (Ports.Battle.IsHearing(protoId))
        {
            Ports.Battle.Dispatch(protoId, msg.m_msgBodyBytes);
        }
    }

    private void Add(int protoId, Listener listener) =>
        eventListenerDic[protoId] = [.. eventListenerDic.GetValueOrDefault(protoId) ?? [], listener];

    /// <summary>A message that neither client nor scripts know means that the session can't be trusted.</summary>
    private void ReportNoListener(int protoId)
    {
        Logger.LogWarnUnlimited($"Deliver Trigger Event : no listener : protoId({protoId})");
        if (!dontLogNoListenerDic.Contains(protoId)
            && Ports.Scripts.NameOfMessage(protoId) is "")
        {
            Logger.LogErrorUnlimited($"Deliver Trigger Event : can not find proto : protoId({protoId})");
            NetworkEvents.Disconnect.Raise();
        }
    }

    /// <param name="Owner">What was added, by which it is found again.</param>
    private readonly record struct Listener(Delegate Owner, Action<NetMsg> Tell);
}
