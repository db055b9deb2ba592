namespace FleetClient;

/// <summary>Current movement of a ship.</summary>
public enum MotionIdEnum
{
    None = 0, ShutdownEngine = 1, MoveAround = 2, FrontKeepDis = 3, MoveOnStandby = 4, ImmobileLookAt = 5,
    BorderBack = 6, Retreat = 7, Sync = 8, LOG = 9,
}

/// <summary>Engine command given to a ship.</summary>
public enum EngineControlStateEnum { None = 0, StartEngine = 1, ShutDownEngine = 2, Retreat = 3 }

/// <summary>Origin of a ship's path.</summary>
public enum MovePathTypeEnum { None = 0, SetByMotionSM = 1, MoveToSpecifiedPos = 2, FollowPath = 3 }

/// <summary>Movement of a ship at a point of its path.</summary>
public enum PathPointTypeEnum { None = 0, Normal = 1, Rotate = 2, Back = 3 }

/// <summary>Side on which a ship passes its target.</summary>
public enum MeetEnemyTypeEnum { None = 0, Forward = 1, Left = 2, Right = 3 }
