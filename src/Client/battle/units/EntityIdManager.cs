namespace FleetClient;

/// <summary>Numbers what the client adds to a battle by itself. The server's own numbers come before.</summary>
public sealed class EntityIdManager : BaseManager<EntityIdManager>
{
    /// <summary>How far it jumps over a number that is taken.</summary>
    private const int StepOverTaken = 5;

    private int m_entityId;

    /// <summary>Leaves the number as it is: the battle's records have set it already.</summary>
    public void Init() => m_isInit = true;

    public override void Destroy()
    {
        if (m_isInit)
        {
            ResetEntityId();
            m_isInit = false;
        }
    }

    public void ResetEntityId() => m_entityId = 0;

    /// <summary>The last number that is taken.</summary>
    public void SetBeginEntityId(int id) => m_entityId = id;

    /// <summary>A number that no entity has.</summary>
    public int GetEntityId()
    {
        IncreaseEntityId(1);
        return m_entityId;
    }

    /// <summary>Goes on to a number that no entity has; behind the largest one it begins anew.</summary>
    public void IncreaseEntityId(int step)
    {
        do
        {
            m_entityId = m_entityId > int.MaxValue - step ? 1 : m_entityId + step;
            step = StepOverTaken;
        }
        while (EntityManager.Instance.Get(m_entityId) is not null);
    }
}
