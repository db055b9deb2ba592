using FleetEngine;

namespace FleetClient;

/// <summary>
/// True if the target moves in the same direction as the ship, in the opposite one or in another one, depending on the
/// setting.
/// </summary>
public sealed class TargetSPMoveDirCond : ConditionalCus
{
    public TargetSPMoveDirTypeEnum m_targetSPMoveDirType { get; set; } = TargetSPMoveDirTypeEnum.Syntropy;

    /// <summary>Maximum angle in degrees between directions that count as the same.</summary>
    public float m_halfAngleTV { get; set; } = 15;

    protected override bool Execute(Spaceship ownerSP)
    {
        if (GetNormalTarget(ownerSP) is not { } target)
        {
            return false;
        }

        var angle = Maths.Angle(target.Forward, ownerSP.Forward);
        return m_targetSPMoveDirType == (angle < m_halfAngleTV ? TargetSPMoveDirTypeEnum.Syntropy
            : angle > 180 - m_halfAngleTV ? TargetSPMoveDirTypeEnum.Reverse
            : TargetSPMoveDirTypeEnum.None);
    }
}
