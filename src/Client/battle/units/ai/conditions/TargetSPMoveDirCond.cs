using FleetEngine;

namespace FleetClient;

/// <summary>The target flies the same way as the ship, the opposite way or another one.</summary>
public sealed class TargetSPMoveDirCond : ConditionalCus
{
    public TargetSPMoveDirTypeEnum m_targetSPMoveDirType { get; set; } = TargetSPMoveDirTypeEnum.Syntropy;

    /// <summary>How many degrees two ways may differ and still be the same.</summary>
    public float m_halfAngleTV { get; set; } = 15;

    protected override bool Decide(Spaceship ownerSP)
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
