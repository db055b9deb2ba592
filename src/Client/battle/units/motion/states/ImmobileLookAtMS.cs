/*
 * Turns the ship on the spot, without roll, by setting a new rotation point in each frame in which
 * the path isn't the player's. Without a visible target the last point stays.
 */
namespace FleetClient;

/// <summary>Aims the main artillery at the target.</summary>
public sealed class ImmobileLookAtMS : FlyingState
{
    /// <summary>Distance ahead of a moving target at which the ship aims.</summary>
    private const float LeadDistance = 33f;

    public override MotionIdEnum StateId => MotionIdEnum.ImmobileLookAt;

    public override void OnInit()
    {
        base.OnInit();
        (m_executeMove.RollSwitch, m_executeMove.MoveSwitch, m_executeMove.IsPointToTheEnd) = (false, false, true);
    }

    public override void Exit()
    {
        m_movePath.Resume();
        m_owner.MotionData.m_curPathPoint = null;
    }

    public override bool CanRecordLastState() => false;

    protected override void SetDestination()
    {
        if (m_ownerSP.GetTargetSP() is { RootTran: { } targetTransform } target && !target.IsInvisibility())
        {
            // Leads only if the artillery can rotate and the target is faster than 1; the point is
            // then 33 units along the target's forward direction, otherwise its position.
            var canLead = m_ownerSP.SpaceshipRData.m_mainArtilleryRoteSpeed > 0 && target.GetCurSpeed() > 1f;
            SetPathPoint(PathPointTypeEnum.Rotate, canLead ? targetTransform.Position + targetTransform.Forward * LeadDistance
                : targetTransform.Position);
        }
    }
}
