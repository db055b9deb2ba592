namespace FleetClient;

/// <summary>Listens to the server's messages about a map while the map is open.</summary>
public abstract class MapMessageListener<T> : BaseManager<T> where T : MapMessageListener<T>
{
    public void Init()
    {
        if (!m_isInit)
        {
            AddOrRemoveListeners(isAdd: true);
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            AddOrRemoveListeners(isAdd: false);
            m_isInit = false;
        }
    }

    /// <summary>Subscribes to all messages or unsubscribes from them.</summary>
    protected abstract void AddOrRemoveListeners(bool isAdd);
}
