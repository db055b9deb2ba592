namespace FleetClient;

/// <summary>Who judges a battle: the client itself, or the game server.</summary>
public enum BattleNetTypeEnum { None = -1, OffLine = 0, OnLine = 1 }
