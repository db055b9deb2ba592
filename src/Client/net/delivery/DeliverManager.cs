namespace FleetClient;

/// <summary>Message handlers by protocol id. Main thread only.</summary>
public sealed class DeliverManager
{
    /// <summary>
    /// Handlers of each protocol id. Arrays are replaced, not modified, so that handlers can be added or removed while a
    /// message is being handled.
    /// </summary>
    private readonly Dictionary<int, Listener[]> listenersByProtoId = [];

    /// <summary>Protocol ids that don't need a handler, so a missing one isn't logged.</summary>
    private readonly HashSet<int> silentProtoIds = [ProtoIdDefine.FIGHT_UP_RAPID_DATA];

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
        if (!listenersByProtoId.TryGetValue(protoId, out var listeners))
        {
            throw new InvalidOperationException($"DeliverManager.RemoveListener : protoId({protoId}) no listener");
        }

        var index = Array.FindLastIndex(listeners, existing => existing.OriginalDelegate.Equals(listener));
        if (index >= 0 && listeners.Length == 1)
        {
            listenersByProtoId.Remove(protoId);
        }
        else if (index >= 0)
        {
            listenersByProtoId[protoId] = [.. listeners[..index], .. listeners[(index + 1)..]];
        }
    }

    /// <summary>
    /// Calls the handlers of a message in the order they were added, then passes it to the battle. An exception skips the
    /// remaining handlers.
    /// </summary>
    public void TriggerEvent(int protoId, NetMsg msg)
    {
        if (listenersByProtoId.TryGetValue(protoId, out var listeners))
        {
            try
            {
                foreach (var listener in listeners)
                {
                    listener.Handle(msg);
                }
            }
            catch (Exception exception)
            {
                Logger.LogErrorUnlimited($"Deliver Trigger Event : protoId({protoId}) :  : Exception({exception})");
            }
        }
        else
        {
            HandleMissingListener(protoId);
        }

        if (Ports.Battle.HasListener(protoId))
        {
            Ports.Battle.Dispatch(protoId, msg.m_msgBodyBytes);
        }
    }

    private void Add(int protoId, Listener listener) =>
        listenersByProtoId[protoId] = [.. listenersByProtoId.GetValueOrDefault(protoId) ?? [], listener];

    /// <summary>
    /// Handles a message without handlers. Disconnects if neither the client nor the scripts know its protocol id: the stream
    /// may be corrupt.
    /// </summary>
    private void HandleMissingListener(int protoId)
    {
        Logger.LogWarnUnlimited($"Deliver Trigger Event : no listener : protoId({protoId})");
        if (!silentProtoIds.Contains(protoId)
            && Ports.Scripts.GetMessageName(protoId) is "")
        {
            Logger.LogErrorUnlimited($"Deliver Trigger Event : can not find proto : protoId({protoId})");
            NetworkEvents.Disconnect.Raise();
        }
    }

    /// <summary>Handler of a message, converted to a common signature.</summary>
    /// <param name="OriginalDelegate">The original delegate, needed to remove the handler.</param>
    private readonly record struct Listener(Delegate OriginalDelegate, Action<NetMsg> Handle);
}
