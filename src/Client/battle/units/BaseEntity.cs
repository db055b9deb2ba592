using PB;

namespace FleetClient;

/// <summary>
/// Base class of everything with an entity id in a battle: ships and their parts, devices, projectiles that can be hit. The
/// game server and the battle world use the same id.
/// </summary>
public class BaseEntity
{
    public BaseEntity(
        long roleId, int campId, RoleTypeEnum roleType, int parentId, int entityId, EntityType entityType)
    {
        (m_roleId, m_campId, m_roleType) = (roleId, campId, roleType);
        (m_parentEI, EntityId, EntityType) = (parentId, entityId, entityType);
        if (entityId >= 1)
        {
            ConvertEntityMainType();
        }
    }

    public bool IsDestroy { get; protected set; }

    /// <summary>Id of the player who owns the entity.</summary>
    public long m_roleId { get; protected set; }

    public int m_campId { get; protected set; }

    public RoleTypeEnum m_roleType { get; protected set; }

    /// <summary>Entity id of the parent, such as the ship of a device, or -1.</summary>
    public int m_parentEI { get; protected set; }

    /// <summary>Unique id in the battle; -1 if none is assigned.</summary>
    public int EntityId { get; protected set; }

    public EntityType EntityType { get; protected set; }

    /// <summary>Main type, for example spaceship for a cruiser.</summary>
    public EntityType EntityMainType { get; protected set; }

    public virtual void FixedUpdate()
    {
    }

    public virtual void Update()
    {
    }

    public virtual void Destroy()
    {
        IsDestroy = true;
        (m_roleId, m_campId, m_roleType) = (0, 0, RoleTypeEnum.None);
        ResetEntityId();
        SetEntityType(EntityType.Orv_None);
    }

    public void ResetEntityId() => m_parentEI = EntityId = -1;

    /// <summary>Resets the type to none, but keeps the main type.</summary>
    public void ResetEntityType() => EntityType = EntityType.Orv_None;

    public void SetEntityType(EntityType type)
    {
        EntityType = type;
        ConvertEntityMainType();
    }

    public void ConvertEntityMainType() => EntityMainType = BattleUtil.ConvertEntityMainType(EntityType);

    public void SetCampId(int campId) => m_campId = campId;

    /// <summary>True if the entity is on the player's side.</summary>
    public bool IsOwnSide() => m_campId == BattleRDataManager.Instance.m_ownSideCampId;

    /// <summary>True if the entity belongs to the player.</summary>
    public bool IsBelongToMainViewRole() => m_campId == BattleRDataManager.Instance.m_ownSideCampId
        && (int)m_roleType == BattleRDataManager.Instance.m_mainViewRoleTypeId;
}
