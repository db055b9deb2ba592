namespace FleetClient;

/// <summary>How a ship is told to move.</summary>
public enum ChangeMotionActTypeEnum
{
    FrontKeepDis = 0, MoveAround = 1, ShutDownEngine = 2, MoveOnStandby = 3, KeepMove = 4, DoNothing = 5,
}
