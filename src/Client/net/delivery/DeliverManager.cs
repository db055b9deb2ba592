namespace FleetClient;

/// <summary>Message handlers by protocol id. Main thread only.</summary>
public sealed class DeliverManager
{
    /// <summary>
    /// Handlers of each protocol id. Arrays are replaced, not modified, so that handlers can be added or removed while a
    /// message is being handled.
    /// </summary>
    private readonly Dictionary<int, Listener[]> eventListenerDic = [];

    /// <summary>Protocol ids that don't need a handler, so a missing one isn't logged.</summary>
    private readonly HashSet<int> dontLogNoListenerDic = [ProtoIdDefine.FIGHT_UP_RAPID_DATA];

    /// <summary>Adds a handler for the encoded message. A handler that is added twice is called twice.</summary>
    public void AddListener(int protoId, Action<NetMsg> listener) => Add(protoId, new Listener(listener, listener));

    /// <summary>Adds a handler for the decoded message.</summary>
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
    /// Calls the handlers of a message in the order they were added, then passes it to the battle. An exception skips the
    /// remaining handlers.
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

        if (Ports.Battle.HasListener(protoId))
        {
            Ports.Battle.Dispatch(protoId, msg.m_msgBodyBytes);
        }
    }

    private void Add(int protoId, Listener listener) =>
        eventListenerDic[protoId] = [.. eventListenerDic.GetValueOrDefault(protoId) ?? [], listener];

    /// <summary>
    /// Handles a message without handlers. Disconnects if neither the client nor the scripts know its protocol id: the stream
    /// may be corrupt.
    /// </summary>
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

    /// <summary>Handler of a message, converted to a common signature.</summary>
    /// <param name="Owner">The original delegate, needed to remove the handler.</param>
    private readonly record struct Listener(Delegate Owner, Action<NetMsg> Tell);
}
