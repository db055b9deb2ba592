namespace FleetClient;

/// <summary>True if the target is in this direction from the ship.</summary>
public sealed class TargetSPDirCond : ConditionalCus
{
    public FourDirTypeEnum m_fourDirType { get; set; }

    protected override bool Execute(Spaceship ownerSP) => GetNormalTarget(ownerSP) is { } target
        && BattleMathf.FourDirJudge(target.Position, ownerSP.Position, ownerSP.Forward) == m_fourDirType;
}
