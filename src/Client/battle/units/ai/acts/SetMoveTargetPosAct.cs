using System.Numerics;

namespace FleetClient;

/// <summary>Sends the ship to a position.</summary>
public sealed class SetMoveTargetPosAct : ActionCus
{
    private bool hasRun;

    public SetMoveTargetPosCondTypeEnum m_setMoveTargetPosCondType { get; set; }

    /// <summary>True to run only once until the tree is reset. Further calls fail.</summary>
    public bool m_isRunOnce { get; set; } = true;

    public Vector3 m_targetPos { get; set; }

    /// <summary>Distance in front of or behind the target.</summary>
    public float m_targetDis { get; set; }

    protected override bool Execute(Spaceship ownerSP)
    {
        if (m_isRunOnce && hasRun)
        {
            return false;
        }

        hasRun = true;
        if (m_setMoveTargetPosCondType == SetMoveTargetPosCondTypeEnum.Normal)
        {
            ownerSP.SetMovePos(m_targetPos);
        }
        else if (ownerSP.GetTargetSP() is { } target)
        {
            var isFront = m_setMoveTargetPosCondType == SetMoveTargetPosCondTypeEnum.TargetFront;
            ownerSP.SetMovePos(target.Position + target.Forward * (isFront ? m_targetDis : -m_targetDis));
        }

        return true;
    }
}
