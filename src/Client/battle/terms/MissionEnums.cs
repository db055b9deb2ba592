namespace FleetClient;

/// <summary>What a mission asks for, by the numbers of the messages.</summary>
public enum BMTypeEnum
{
    None = 0, TimeEnd = 1001, KillAll = 1002, KillSpecificSP = 1003, SaveSpecificSP = 1004, SPArriveArea = 1005,
    PlayerSPArriveArea = 1006, KillSpecificSPAndTimeEnd = 1007, KillSpecificSPAll = 1008, PlayerAllDead = 2002,
    KillSpecificSPFriend = 2004, KillSpecificSPBeforeArriveArea = 2005,
}

/// <summary>Which missions of a battle decide it.</summary>
public enum BMFinishTypeEnum { None = 0, All = 1, Sequence = 2, Any = 3 }

/// <summary>Whether a mission is still open.</summary>
public enum BMResultTypeEnum { Running = 0, Over = 1 }

/// <summary>What reinforcements wait for.</summary>
public enum NpcSPEquipCondTypeEnum
{
    None = 0, IntervalTime = 1, EnemyNumBelow = 2, SPArriveArea = 3, KillSP = 4, PlayerSPArrive = 5,
}
