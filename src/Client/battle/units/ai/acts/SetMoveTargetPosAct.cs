using System.Numerics;

namespace FleetClient;

/// <summary>Sends the ship to a place.</summary>
public sealed class SetMoveTargetPosAct : ActionCus
{
    private bool isRunned;

    public SetMoveTargetPosCondTypeEnum m_setMoveTargetPosCondType { get; set; }

    /// <summary>Fails from the second time on, until the ship is reset.</summary>
    public bool m_isRunOnce { get; set; } = true;

    public Vector3 m_targetPos { get; set; }

    /// <summary>How far before or behind the target.</summary>
    public float m_targetDis { get; set; }

    protected override bool Decide(Spaceship ownerSP)
    {
        if (m_isRunOnce && isRunned)
        {
            return false;
        }

        isRunned = true;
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
