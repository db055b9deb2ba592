namespace FleetClient;

/// <summary>How a ship keeps to its enemy when it has no other orders.</summary>
public enum BattleStyleTypeEnum { None = 0, Intelligent = 1, MoveAround = 2, FrontKeepDis = 3, MoveOnStandby = 4 }
