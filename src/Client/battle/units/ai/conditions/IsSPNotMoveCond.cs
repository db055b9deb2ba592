namespace FleetClient;

/// <summary>The ship or its target stands still.</summary>
public sealed class IsSPNotMoveCond : ConditionalCus
{
    /// <summary>Whose rest is meant.</summary>
    public enum IsSPNotMoveTypeEnum { Self = 0, TargetSP = 1 }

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
