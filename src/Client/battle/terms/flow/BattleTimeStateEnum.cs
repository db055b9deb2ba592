namespace FleetClient;

/// <summary>Which time of a battle runs.</summary>
public enum BattleTimeStateEnum { None = 0, Prepare = 1, Fighting = 2 }
