using System.Numerics;

namespace FleetClient;

/// <summary>Stays where it is and shows its target the side on which it would pass.</summary>
public abstract class TurningState : FlyingState
{
    private const float SideAngle = 45f;

    protected override void LayPath()
    {
        if (m_ownerSP.GetTargetSP() is not { } target)
        {
            return;
        }

        var pos = target.Position;
        if (m_owner.MeetEnemyType != MeetEnemyTypeEnum.Forward)
        {
            pos += GetDirAround(target, SideAngle) * Vector3.Distance(pos, m_ownerSP.Position);
        }

        Lay(PathPointTypeEnum.Rotate, pos);
    }
}
