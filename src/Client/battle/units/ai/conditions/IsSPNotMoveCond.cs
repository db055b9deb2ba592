namespace FleetClient;

/// <summary>The ship or its target stands still.</summary>
public sealed partial class IsSPNotMoveCond : ConditionalCus
{
    public IsSPNotMoveTypeEnum m_isSPNotMoveType { get; set; }

    /// <summary>Slower ships count as standing.</summary>
    public float m_speedTV { get; set; } = 1;

    protected override bool Decide(Spaceship ownerSP) => m_isSPNotMoveType switch
    {
        IsSPNotMoveTypeEnum.Self => ownerSP.GetCurSpeed() < m_speedTV,
        IsSPNotMoveTypeEnum.TargetSP => GetNormalTarget(ownerSP)?.GetCurSpeed() < m_speedTV,
        _ => false,
    };
}
