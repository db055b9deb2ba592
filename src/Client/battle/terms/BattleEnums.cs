namespace FleetClient;

/// <summary>How far a battle has come.</summary>
public enum BattleManagerStateIdEnum
{
    None = 0, Loading = 1, LoadComplete = 2, Opening = 3, OpeningEnd = 4, Prepare = 5, Readied = 6, Fighting = 7,
    Ending = 8, End = 9,
}

/// <summary>Which time of a battle runs.</summary>
public enum BattleTimeStateEnum { None = 0, Prepare = 1, Fighting = 2 }

/// <summary>Who judges a battle: the client itself, or the game server.</summary>
public enum BattleNetTypeEnum { None = -1, OffLine = 0, OnLine = 1 }

/// <summary>How a battle ended for the player.</summary>
public enum BattleResultTypeEnum { None = -1, Dogfall = 0, Victory = 1, Failure = 2 }

/// <summary>Who commands a unit.</summary>
public enum RoleTypeEnum { None = 0, MainViewRole = 1, Cpu = 2, OtherPlayer = 3 }

/// <summary>How the player steers: by orders to ships, or by hand.</summary>
public enum SPOperationTypeEnum { Command = 0, Drive = 1 }
