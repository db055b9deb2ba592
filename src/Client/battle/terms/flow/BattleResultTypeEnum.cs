namespace FleetClient;

/// <summary>How a battle ended for the player.</summary>
public enum BattleResultTypeEnum { None = -1, Dogfall = 0, Victory = 1, Failure = 2 }
