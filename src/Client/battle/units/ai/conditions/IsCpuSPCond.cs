namespace FleetClient;

/// <summary>
/// True for ships that no player commands: those of the computer and of a simulated ally, and all ships in fights on maps.
/// </summary>
public sealed class IsCpuSPCond : ConditionalCus
{
    protected override bool Execute(Spaceship ownerSP) => ownerSP.m_roleType == RoleTypeEnum.Cpu
        || BattlePlayerManager.Instance.TreatsSidesAlike
        || (ownerSP.IsOwnSide() && ownerSP.m_roleType == RoleTypeEnum.OtherPlayer);
}
