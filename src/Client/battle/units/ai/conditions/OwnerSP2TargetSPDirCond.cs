namespace FleetClient;

/// <summary>The ship is ahead of its target, behind it or beside it.</summary>
public sealed class OwnerSP2TargetSPDirCond : ConditionalCus
{
    public ThreeDirTypeEnum m_threeDirType { get; set; }

    protected override bool Decide(Spaceship ownerSP) => GetNormalTarget(ownerSP) is { } target
        && m_threeDirType == BattleMathf.FourDirJudge(ownerSP.Position, target.Position, target.Forward) switch
        {
            FourDirTypeEnum.Forward => ThreeDirTypeEnum.Forward,
            FourDirTypeEnum.Back => ThreeDirTypeEnum.Back,
            _ => ThreeDirTypeEnum.Side,
        };
}
