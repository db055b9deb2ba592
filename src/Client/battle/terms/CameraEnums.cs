namespace FleetClient;

/// <summary>State that controls the camera.</summary>
public enum BattleCameraStateTypeEnum { None = 0, ExcuteCP = 1, PlayerOpt = 2, BattleOver = 3, FocusTarget = 4 }

/// <summary>Camera movements that the player can't use.</summary>
[Flags]
public enum BattleCameraLockEnum { None = 0, LockMove = 2, LockRotate = 4, LockZoom = 8 }
