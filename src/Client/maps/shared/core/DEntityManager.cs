namespace FleetClient;

/// <summary>
/// Finds the entities of the open map by id. If two entities have the same id, the first one added is kept.
/// </summary>
public sealed class DEntityManager : BaseManager<DEntityManager>
{
    private readonly Dictionary<int, BaseDEntity> m_baseDEntityDic = [];

    public void Init() => m_isInit = true;

    public void Add(BaseDEntity entity)
    {
        if (m_isInit)
        {
            m_baseDEntityDic.TryAdd(entity.m_entityId, entity);
        }
    }

    /// <summary>Removes the entity with this id, even if it is a different object.</summary>
    public void Remove(BaseDEntity entity) => Remove(entity.m_entityId);

    /// <summary>Removes by id, for entities that were already destroyed and have lost their id.</summary>
    public void Remove(int entityId) => m_baseDEntityDic.Remove(entityId);

    public BaseDEntity? Get(int entityId) => m_baseDEntityDic.GetValueOrDefault(entityId);

    /// <summary>Appends all entities to a list.</summary>
    public void GetAllDEntityData(List<BaseDEntity> outList) => outList.AddRange(m_baseDEntityDic.Values);

    public override void Destroy()
    {
        m_baseDEntityDic.Clear();
        m_isInit = false;
    }
}
