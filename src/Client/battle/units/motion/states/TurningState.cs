using System.Numerics;

namespace FleetClient;

/// <summary>
/// Base class of states in which the ship stays at its position and turns towards the target, at an angle if it would pass
/// it on a side.
/// </summary>
public abstract class TurningState : FlyingState
{
    private const float SideAngle = 45f;

    protected override void SetDestination()
    {
        if (m_ownerSP.GetTargetSP() is not { } target)
        {
            return;
        }

        var lookPosition = target.Position;
        if (m_owner.MeetEnemyType != MeetEnemyTypeEnum.Forward)
        {
            lookPosition += GetCirclingDirection(target, SideAngle) * Vector3.Distance(lookPosition, m_ownerSP.Position);
        }

        SetPathPoint(PathPointTypeEnum.Rotate, lookPosition);
    }
}
