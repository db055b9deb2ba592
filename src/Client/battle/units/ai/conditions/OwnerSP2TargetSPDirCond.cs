namespace FleetClient;

/// <summary>True if the ship is in front of, behind or beside its target, depending on the setting.</summary>
public sealed class OwnerSP2TargetSPDirCond : ConditionalCus
{
    public ThreeDirTypeEnum m_threeDirType { get; set; }

    protected override bool Execute(Spaceship ownerSP) => GetNormalTarget(ownerSP) is { } target
        && m_threeDirType == BattleMathf.FourDirJudge(ownerSP.Position, target.Position, target.Forward) switch
        {
            FourDirTypeEnum.Forward => ThreeDirTypeEnum.Forward,
            FourDirTypeEnum.Back => ThreeDirTypeEnum.Back,
            _ => ThreeDirTypeEnum.Side,
        };
}
