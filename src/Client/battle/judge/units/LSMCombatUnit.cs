using PB;

namespace FleetClient;

/// <summary>A unit that fights or can be fought.</summary>
public class LSMCombatUnit(long roleId, int campId, RoleTypeEnum roleType, int entityId, EntityType entityType)
    : LSMBaseEntity(roleId, campId, roleType, entityId, entityType);
