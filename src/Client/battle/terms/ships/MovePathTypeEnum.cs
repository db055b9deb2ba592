namespace FleetClient;

/// <summary>Who has laid a ship's path.</summary>
public enum MovePathTypeEnum { None = 0, SetByMotionSM = 1, MoveToSpecifiedPos = 2, FollowPath = 3 }
