namespace FleetClient;

/// <summary>Hears what the game server tells of a map, for as long as that one is open.</summary>
public abstract class MapListener<T> : BaseManager<T> where T : MapListener<T>
{
    public void Init()
    {
        if (!m_isInit)
        {
            ListenAll(isAdd: true);
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            ListenAll(isAdd: false);
            m_isInit = false;
        }
    }

    /// <summary>Begins or ends to listen to each message.</summary>
    protected abstract void ListenAll(bool isAdd);
}
