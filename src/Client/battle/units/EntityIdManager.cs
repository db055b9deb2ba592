namespace FleetClient;

/// <summary>Numbers what the client adds to a battle by itself. The server's own numbers come before.</summary>
public sealed class EntityIdManager : BaseManager<EntityIdManager>
{
    /// <summary>How far it jumps over a number that is taken.</summary>
    private const int StepOverTaken = 5;

    private int entityId;

    /// <summary>Where this client judges, it goes on from the server's last number.</summary>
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

    public void ResetEntityId() => entityId = 0;

    /// <summary>The last number that is taken.</summary>
    public void SetBeginEntityId(int id) => entityId = id;

    /// <summary>A number that no entity has.</summary>
    public int GetEntityId()
    {
        IncreaseEntityId(1);
        return entityId;
    }

    /// <summary>Goes on to a number that no entity has; behind the largest one it begins anew.</summary>
    public void IncreaseEntityId(int step)
    {
        do
        {
            entityId = entityId > int.MaxValue - step ? 1 : entityId + step;
            step = StepOverTaken;
        }
        while (EntityManager.Instance.Get(entityId) is not null);
    }
}
