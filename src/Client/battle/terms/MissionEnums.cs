namespace FleetClient;

/// <summary>Goal of a mission, with the ids used in messages.</summary>
public enum BMTypeEnum
{
    None = 0, TimeEnd = 1001, KillAll = 1002, KillSpecificSP = 1003, SaveSpecificSP = 1004, SPArriveArea = 1005,
    PlayerSPArriveArea = 1006, KillSpecificSPAndTimeEnd = 1007, KillSpecificSPAll = 1008, PlayerAllDead = 2002,
    KillSpecificSPFriend = 2004, KillSpecificSPBeforeArriveArea = 2005,
}

/// <summary>Which missions must be completed to decide a battle.</summary>
public enum BMFinishTypeEnum { None = 0, All = 1, Sequence = 2, Any = 3 }

public enum BMResultTypeEnum { Running = 0, Over = 1 }

/// <summary>Conditions for the arrival of reinforcements.</summary>
public enum NpcSPEquipCondTypeEnum
{
    None = 0, IntervalTime = 1, EnemyNumBelow = 2, SPArriveArea = 3, KillSP = 4, PlayerSPArrive = 5,
}
