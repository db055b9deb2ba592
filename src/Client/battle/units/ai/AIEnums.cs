namespace FleetClient;

/// <summary>How a ship is told to move.</summary>
public enum ChangeMotionActTypeEnum
{
    FrontKeepDis = 0, MoveAround = 1, ShutDownEngine = 2, MoveOnStandby = 3, KeepMove = 4, DoNothing = 5,
}

/// <summary>Where a ship goes, seen from its target.</summary>
public enum SetMoveTargetPosCondTypeEnum { Normal = 0, TargetFront = 1, TargetBack = 2 }

/// <summary>Which of several ships becomes the target.</summary>
public enum SelectTargetCondTypeEnum
{
    MinRemainStructHp = 0, MaxRemainStructHp = 1, MinDis = 2, MaxDis = 3, SpaceshipId = 4, Invisible = 5, MoveFirst = 6,
}

/// <summary>Whether a ship should have a target.</summary>
public enum HasTargetSPTypeEnum { HasTargetSP = 0, NoneTargetSP = 1 }

/// <summary>Whether a target flies the same way.</summary>
public enum TargetSPMoveDirTypeEnum { None = 0, Syntropy = 1, Reverse = 2 }

/// <summary>Whose ships are counted.</summary>
public enum ASPNCCampEnum { All = 0, Ally = 1, Enemy = 2, Player = 3 }

/// <summary>Which time of the fight counts.</summary>
public enum TimeCondTypeEnum { CumulativeTime = 0, RemainingTime = 1 }
