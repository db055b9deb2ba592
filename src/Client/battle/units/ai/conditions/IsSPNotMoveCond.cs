namespace FleetClient;

/// <summary>True if the ship or its target stands still.</summary>
public sealed class IsSPNotMoveCond : ConditionalCus
{
    /// <summary>Whether to check the ship or its target.</summary>
    public enum IsSPNotMoveTypeEnum { Self = 0, TargetSP = 1 }

    public IsSPNotMoveTypeEnum m_isSPNotMoveType { get; set; }

    /// <summary>Speed below which a ship counts as standing still.</summary>
    public float m_speedTV { get; set; } = 1;

    protected override bool Execute(Spaceship ownerSP) => m_isSPNotMoveType switch
    {
        IsSPNotMoveTypeEnum.Self => ownerSP.GetCurSpeed() < m_speedTV,
        IsSPNotMoveTypeEnum.TargetSP => GetNormalTarget(ownerSP)?.GetCurSpeed() < m_speedTV,
        _ => false,
    };
}
