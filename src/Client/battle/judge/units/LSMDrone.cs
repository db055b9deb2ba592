using PB;

namespace FleetClient;

public sealed class LSMDrone(long roleId, int campId, RoleTypeEnum roleType, FightDrone fightDrone)
    : LSMCombatUnit(roleId, campId, roleType, fightDrone.@base?.entityId ?? 0, EntityType.Orv_Drone)
{
    /// <summary>What the battle began with; none when the battle is over.</summary>
    public FightDrone? m_fightDrone { get; private set; } = fightDrone;

    public override void Destroy()
    {
        base.Destroy();
        m_fightDrone = null;
    }
}
