using PB;

namespace FleetClient;

/// <summary>Something that drifts over the field and belongs to nobody.</summary>
public class LSMElement(int entityId, EntityType entityType)
    : LSMCombatUnit(0, 0, RoleTypeEnum.None, entityId, entityType);
