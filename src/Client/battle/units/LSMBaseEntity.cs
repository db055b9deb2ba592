using PB;

namespace FleetClient;

/// <summary>Data of a unit in the local judge. The unit's entity in the scene has the same id.</summary>
public class LSMBaseEntity(long roleId, int campId, RoleTypeEnum roleType, int entityId, EntityType entityType)
{
    public long m_roleId { get; private set; } = roleId;

    public int m_campId { get; private set; } = campId;

    public RoleTypeEnum m_roleType { get; private set; } = roleType;

    public int m_entityId { get; private set; } = entityId;

    public EntityType m_entityType { get; private set; } = entityType;

    public EntityType m_entityMainType { get; private set; } = BattleUtil.ConvertEntityMainType(entityType);

    public virtual void Update()
    {
    }

    public virtual void Destroy()
    {
        (m_roleId, m_campId, m_roleType) = (0, 0, RoleTypeEnum.None);
        (m_entityId, m_entityType, m_entityMainType) = (0, EntityType.Orv_None, EntityType.Orv_None);
    }

    /// <summary>Resets the unit to its initial state.</summary>
    public virtual void Reset()
    {
    }
}
