/*
 * Turns one configured movement command into a call on the ship, then applies the configured
 * passing side. The result is success in each case, even if nothing was changed, so a tree can't
 * learn from it whether the ship reacted.
 */
namespace FleetClient;

/// <summary>Changes the ship's movement, unless its main artillery is aiming.</summary>
public sealed class ChangeMotionAct : ActionCus
{
    public ChangeMotionActTypeEnum m_changeMotionActType { get; set; }

    /// <summary>Side on which the ship passes its enemy.</summary>
    public MeetEnemyTypeEnum m_meetEnemyType { get; set; }

    protected override bool Execute(Spaceship ownerSP)
    {
        if (ownerSP.IsInState(SpaceshipStateIdEnum.FightMainArtillery))
        {
            return true;
        }

        Move(ownerSP);
        // MoveAround is left out because Move has already passed the side to MobilityMS.
        if (m_meetEnemyType != MeetEnemyTypeEnum.None && m_changeMotionActType != ChangeMotionActTypeEnum.MoveAround)
        {
            ownerSP.SetMeetEnemyType(m_meetEnemyType);
        }

        return true;
    }

    private void Move(Spaceship ownerSP)
    {
        switch (m_changeMotionActType)
        {
            case ChangeMotionActTypeEnum.FrontKeepDis:
                ownerSP.DontMoveMS();
                break;
            case ChangeMotionActTypeEnum.MoveAround:
                ownerSP.MobilityMS(m_meetEnemyType);
                break;
            // If the engine isn't running, no case matches and the command does nothing.
            case ChangeMotionActTypeEnum.ShutDownEngine when ownerSP.IsLaunchEngine():
                ownerSP.ShutDownEngine();
                break;
            case ChangeMotionActTypeEnum.MoveOnStandby:
                ownerSP.MoveOnStandby();
                break;
            // The order of the two KeepMove cases matters: a stopped engine is launched, and
            // standby movement is rolled back only if the engine already runs, so one call never
            // does both.
            case ChangeMotionActTypeEnum.KeepMove when !ownerSP.IsLaunchEngine():
                ownerSP.LaunchEngine();
                break;
            case ChangeMotionActTypeEnum.KeepMove when ownerSP.IsInMotionState(MotionIdEnum.MoveOnStandby):
                ownerSP.RollbackMS();
                break;
            case ChangeMotionActTypeEnum.DoNothing:
                ownerSP.LOGOnlyMS();
                break;
        }
    }
}
