namespace FleetClient;

/// <summary>What the player can't do with the camera.</summary>
[Flags]
public enum BattleCameraLockEnum { None = 0, LockMove = 2, LockRotate = 4, LockZoom = 8 }
