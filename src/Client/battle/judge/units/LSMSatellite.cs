using PB;

namespace FleetClient;

public sealed class LSMSatellite(long roleId, int campId, RoleTypeEnum roleType, int entityId, int parentId)
    : LSMCombatUnit(roleId, campId, roleType, entityId, EntityType.Orv_Satellite)
{
    /// <summary>Entity id of the ship that released the satellite.</summary>
    public int m_parentEI { get; private set; } = parentId;

    public override void Destroy()
    {
        base.Destroy();
        m_parentEI = 0;
    }
}
