namespace FleetClient;

/// <summary>Assigns ids to entities that the client creates. They follow the ids assigned by the server.</summary>
public sealed class EntityIdManager : BaseManager<EntityIdManager>
{
    /// <summary>Step size for skipping ids already in use.</summary>
    private const int UsedIdStep = 5;

    private int lastEntityId;

    /// <summary>In offline battles, continues from the last id in the server's message.</summary>
    public void Init()
    {
        if (BattleRDataManager.Instance.m_s2cFightEnter is { nettingMode: (int)BattleNetTypeEnum.OffLine } message)
        {
            SetBeginEntityId(message.maxEntityId);
        }

        m_isInit = true;
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            ResetEntityId();
            m_isInit = false;
        }
    }

    public void ResetEntityId() => lastEntityId = 0;

    /// <summary>Sets the last id in use.</summary>
    public void SetBeginEntityId(int id) => lastEntityId = id;

    /// <summary>Returns an unused id.</summary>
    public int GetEntityId()
    {
        IncreaseEntityId(1);
        return lastEntityId;
    }

    /// <summary>Advances to an unused id. Restarts at 1 after the largest possible one.</summary>
    public void IncreaseEntityId(int step)
    {
        do
        {
            lastEntityId = lastEntityId > int.MaxValue - step ? 1 : lastEntityId + step;
            step = UsedIdStep;
        }
        while (EntityManager.Instance.Get(lastEntityId) is not null);
    }
}
