using PB;

namespace FleetClient;

/// <summary>Base class of units that can fight or be attacked.</summary>
public class LSMCombatUnit(long roleId, int campId, RoleTypeEnum roleType, int entityId, EntityType entityType)
    : LSMBaseEntity(roleId, campId, roleType, entityId, entityType);
