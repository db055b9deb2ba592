namespace FleetClient;

/// <summary>What moves the camera.</summary>
public enum BattleCameraStateTypeEnum { None = 0, ExcuteCP = 1, PlayerOpt = 2, BattleOver = 3, FocusTarget = 4 }
