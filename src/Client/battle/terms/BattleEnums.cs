namespace FleetClient;

/// <summary>States of a battle, in their usual order.</summary>
public enum BattleManagerStateIdEnum
{
    None = 0, Loading = 1, LoadComplete = 2, Opening = 3, OpeningEnd = 4, Prepare = 5, Readied = 6, Fighting = 7,
    Ending = 8, End = 9,
}

/// <summary>Phase for which the battle clock counts.</summary>
public enum BattleTimeStateEnum { None = 0, Prepare = 1, Fighting = 2 }

/// <summary>Where a battle is calculated: locally or on the game server.</summary>
public enum BattleNetTypeEnum { None = -1, OffLine = 0, OnLine = 1 }

/// <summary>Result of a battle for the player.</summary>
public enum BattleResultTypeEnum { None = -1, Dogfall = 0, Victory = 1, Failure = 2 }

/// <summary>Who controls a unit.</summary>
public enum RoleTypeEnum { None = 0, MainViewRole = 1, Cpu = 2, OtherPlayer = 3 }

/// <summary>Control mode: commands to ships, or direct steering of one ship.</summary>
public enum SPOperationTypeEnum { Command = 0, Drive = 1 }
