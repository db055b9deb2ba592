namespace FleetClient;

/// <summary>What a mission asks for, by the numbers of the messages.</summary>
public enum BMTypeEnum
{
    None = 0, TimeEnd = 1001, KillAll = 1002, KillSpecificSP = 1003, SaveSpecificSP = 1004, SPArriveArea = 1005,
    PlayerSPArriveArea = 1006, KillSpecificSPAndTimeEnd = 1007, KillSpecificSPAll = 1008, PlayerAllDead = 2002,
    KillSpecificSPFriend = 2004, KillSpecificSPBeforeArriveArea = 2005,
}
