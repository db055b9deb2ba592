using PB;

namespace FleetClient;

public sealed class LSMDrone(long roleId, int campId, RoleTypeEnum roleType, FightDrone fightDrone)
    : LSMCombatUnit(roleId, campId, roleType, fightDrone.@base?.entityId ?? 0, EntityType.Orv_Drone)
{
    /// <summary>Initial data of the drone. Null after the battle.</summary>
    public FightDrone? m_fightDrone { get; private set; } = fightDrone;

    public override void Destroy()
    {
        base.Destroy();
        m_fightDrone = null;
    }
}
