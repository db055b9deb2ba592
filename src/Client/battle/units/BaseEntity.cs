using PB;

namespace FleetClient;

/// <summary>
/// Anything with a number of its own in a battle: a ship and its parts, a device, a shot that can be hit. The game server
/// and the battle world know it by the same number.
/// </summary>
public class BaseEntity
{
    public BaseEntity(
        long roleId, int campId, RoleTypeEnum roleType, int parentEI, int entityId, EntityType entityType)
    {
        (m_roleId, m_campId, m_roleType) = (roleId, campId, roleType);
        (m_parentEI, EntityId, EntityType) = (parentEI, entityId, entityType);
        if (entityId >= 1)
        {
            ConvertEntityMainType();
        }
    }

    public bool IsDestroy { get; protected set; }

    /// <summary>The player whose it is.</summary>
    public long m_roleId { get; protected set; }

    public int m_campId { get; protected set; }

    public RoleTypeEnum m_roleType { get; protected set; }

    /// <summary>The entity that it belongs to, such as the ship of a device, or -1.</summary>
    public int m_parentEI { get; protected set; }

    /// <summary>-1 while it has none.</summary>
    public int EntityId { get; protected set; }

    public EntityType EntityType { get; protected set; }

    /// <summary>The kind that its type belongs to, such as ship for a cruiser.</summary>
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

    /// <summary>The main type stays.</summary>
    public void ResetEntityType() => EntityType = EntityType.Orv_None;

    public void SetEntityType(EntityType type)
    {
        EntityType = type;
        ConvertEntityMainType();
    }

    public void ConvertEntityMainType() => EntityMainType = BattleUtil.ConvertEntityMainType(EntityType);

    public void SetCampId(int campId) => m_campId = campId;

    /// <summary>Whether it fights on the player's side.</summary>
    public bool IsOwnSide() => m_campId == BattleRDataManager.Instance.m_ownSideCampId;

    /// <summary>Whether it is the player's own.</summary>
    public bool IsBelongToMainViewRole() => m_campId == BattleRDataManager.Instance.m_ownSideCampId
        && (int)m_roleType == BattleRDataManager.Instance.m_mainViewRoleTypeId;
}
