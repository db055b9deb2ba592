namespace FleetClient;

/// <summary>True for ships of the computer, which no player commands, and for those of a simulated ally.</summary>
public sealed class IsCpuSPCond : ConditionalCus
{
    protected override bool Execute(Spaceship ownerSP) => ownerSP.m_roleType == RoleTypeEnum.Cpu
        || (ownerSP.IsOwnSide() && ownerSP.m_roleType == RoleTypeEnum.OtherPlayer);
}
