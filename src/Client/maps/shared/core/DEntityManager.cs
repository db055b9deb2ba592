namespace FleetClient;

/// <summary>
/// Finds what stands on the open map by its id. One id is one entity, whatever its kind; the first that comes keeps it
/// until it is removed.
/// </summary>
public sealed class DEntityManager : BaseManager<DEntityManager>
{
    private readonly Dictionary<int, BaseDEntity> m_baseDEntityDic = [];

    public void Init() => m_isInit = true;

    public void Add(BaseDEntity baseDEntity)
    {
        if (m_isInit)
        {
            m_baseDEntityDic.TryAdd(baseDEntity.m_entityId, baseDEntity);
        }
    }

    /// <summary>Frees the entity's id, also when another one has it.</summary>
    public void Remove(BaseDEntity baseDEntity) => Remove(baseDEntity.m_entityId);

    /// <summary>Frees an id. Entities that have ended no longer know their own.</summary>
    public void Remove(int entityId) => m_baseDEntityDic.Remove(entityId);

    public BaseDEntity? Get(int entityId) => m_baseDEntityDic.GetValueOrDefault(entityId);

    /// <summary>Adds all entities to a list.</summary>
    public void GetAllDEntityData(List<BaseDEntity> outList) => outList.AddRange(m_baseDEntityDic.Values);

    public override void Destroy()
    {
        m_baseDEntityDic.Clear();
        m_isInit = false;
    }
}
