namespace FleetClient;

/// <summary>True if the ship has a target, or has none, depending on the setting.</summary>
public sealed class HasTargetSPCond : ConditionalCus
{
    public HasTargetSPTypeEnum m_hasTargetSPTypeEnum { get; set; }

    protected override bool Execute(Spaceship ownerSP) => m_hasTargetSPTypeEnum ==
        (ownerSP.GetTargetSP()?.IsExist() == true ? HasTargetSPTypeEnum.HasTargetSP : HasTargetSPTypeEnum.NoneTargetSP);
}
