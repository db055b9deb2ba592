namespace FleetClient;

/// <summary>How a ship moves at the moment.</summary>
public enum MotionIdEnum
{
    None = 0, ShutdownEngine = 1, MoveAround = 2, FrontKeepDis = 3, MoveOnStandby = 4, ImmobileLookAt = 5,
    BorderBack = 6, Retreat = 7, Sync = 8, LOG = 9,
}
