namespace FleetClient;

/// <summary>Movement command of the AI.</summary>
public enum ChangeMotionActTypeEnum
{
    FrontKeepDis = 0, MoveAround = 1, ShutDownEngine = 2, MoveOnStandby = 3, KeepMove = 4, DoNothing = 5,
}

/// <summary>Destination type of a movement command.</summary>
public enum SetMoveTargetPosCondTypeEnum { Normal = 0, TargetFront = 1, TargetBack = 2 }

/// <summary>Criterion for the choice of a target.</summary>
public enum SelectTargetCondTypeEnum
{
    MinRemainStructHp = 0, MaxRemainStructHp = 1, MinDis = 2, MaxDis = 3, SpaceshipId = 4, Invisible = 5, MoveFirst = 6,
}

/// <summary>Whether a ship must have a target or must have none.</summary>
public enum HasTargetSPTypeEnum { HasTargetSP = 0, NoneTargetSP = 1 }

/// <summary>Movement direction of a target relative to the ship.</summary>
public enum TargetSPMoveDirTypeEnum { None = 0, Syntropy = 1, Reverse = 2 }

/// <summary>Which ships are counted.</summary>
public enum ASPNCCampEnum { All = 0, Ally = 1, Enemy = 2, Player = 3 }

/// <summary>Whether elapsed or remaining fight time is used.</summary>
public enum TimeCondTypeEnum { CumulativeTime = 0, RemainingTime = 1 }
