using PB;

namespace FleetClient;

/// <summary>Moving battlefield object, such as an asteroid. Belongs to no side.</summary>
public class LSMElement(int entityId, EntityType entityType)
    : LSMCombatUnit(0, 0, RoleTypeEnum.None, entityId, entityType);
