namespace FleetClient;

/// <summary>Who listens to which kind of message. Main thread.</summary>
public sealed class DeliverManager
{
    private readonly Dictionary<int, Action<NetMsg>> m_eventListenerDic = [];

    /// <summary>Kinds that nobody needs to listen to.</summary>
    private readonly HashSet<int> m_dontLogNoListenerDic = [ProtoIdDefine.FIGHT_UP_RAPID_DATA];

    /// <summary>A listener that is added twice is called twice.</summary>
    public void AddListener(int protoId, Action<NetMsg> listener) =>
        m_eventListenerDic[protoId] = m_eventListenerDic.GetValueOrDefault(protoId) + listener;

    public void RemoveListener(int protoId, Action<NetMsg> listener)
    {
        if (!m_eventListenerDic.TryGetValue(protoId, out var listeners))
        {
            throw new InvalidOperationException($"DeliverManager.RemoveListener : protoId({protoId}) no listener");
        }

        if (listeners - listener is { } left)
        {
            m_eventListenerDic[protoId] = left;
        }
        else
        {
            m_eventListenerDic.Remove(protoId);
        }
    }

    /// <summary>
    /// Hands a message to its listeners in their order, up to the first that fails, and to the battle world.
    /// </summary>
    public void TriggerEvent(int protoId, NetMsg msg)
    {
        if (m_eventListenerDic.TryGetValue(protoId, out var listeners))
        {
            try
            {
                listeners(msg);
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

        if (NetworkManager.Neighbours.IsNeedDispatchToHotfix(protoId))
        {
            NetworkManager.Neighbours.DispatchMessage(protoId, msg.m_msgBodyBytes);
        }
    }

    /// <summary>A message that neither client nor scripts know means that the session can't be trusted.</summary>
    private void ReportNoListener(int protoId)
    {
        Logger.LogWarnUnlimited($"Deliver Trigger Event : no listener : protoId({protoId})");
        if (!m_dontLogNoListenerDic.Contains(protoId)
            && NetworkManager.Neighbours.GetS2CProtoNameByProtoId(protoId) is "")
        {
            Logger.LogErrorUnlimited($"Deliver Trigger Event : can not find proto : protoId({protoId})");
            EventManager.Instance.TriggerEvent(EventIdDefine.Network_Disconnect);
        }
    }
}
