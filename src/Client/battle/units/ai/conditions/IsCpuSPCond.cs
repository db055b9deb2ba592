namespace FleetClient;

/// <summary>True for ships of the computer, which no player commands.</summary>
public sealed class IsCpuSPCond : ConditionalCus
{
    protected override bool Decide(Spaceship ownerSP) => ownerSP.m_roleType == RoleTypeEnum.Cpu;
}
