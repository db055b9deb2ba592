namespace FleetClient;

/// <summary>The target is on a certain side of the ship.</summary>
public sealed class TargetSPDirCond : ConditionalCus
{
    public FourDirTypeEnum m_fourDirType { get; set; }

    protected override bool Decide(Spaceship ownerSP) => GetNormalTarget(ownerSP) is { } target
        && BattleMathf.FourDirJudge(target.Position, ownerSP.Position, ownerSP.Forward) == m_fourDirType;
}
