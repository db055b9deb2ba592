namespace FleetClient;

/// <summary>What moves the camera.</summary>
public enum BattleCameraStateTypeEnum { None = 0, ExcuteCP = 1, PlayerOpt = 2, BattleOver = 3, FocusTarget = 4 }

/// <summary>What the player can't do with the camera.</summary>
[Flags]
public enum BattleCameraLockEnum { None = 0, LockMove = 2, LockRotate = 4, LockZoom = 8 }
