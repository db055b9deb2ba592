/*
 * Tells the client which features are open, with protobuf-net messages. S2CSysCtrlInquiry answers
 * a query and S2CUpdateSystemStatus comes without one, but both carry a list of SystemStatus, so
 * one routine can apply either. C2SSysCtrlExist names a single feature and gets an empty reply.
 */
using ProtoBuf;

namespace PB;

// Features of the game that the player has unlocked.

public enum SystemUnlockConditionType { PLAYER_LEVEL = 1, BUILDING_LEVEL = 2, OTHER_CONDITION = 4 }

/// <summary>
/// Values above 100 hold their parent in the digits before the last two: 1702 / 100 = 17 is
/// SI_Shop, and 702 / 100 = 7 is SI_Spaceship. SI_FightMovingTrack (10001) breaks the pattern, as
/// 100 is no member. 26 and 33 are unassigned.
/// </summary>
public enum SystemId
{
    SI_Fleet = 1, SI_SupplyLottery = 2, SI_Welfare = 3, SI_Activity = 4, SI_OreArea = 5, SI_Warehouse = 6,
    SI_Spaceship = 7, SI_GalaxyExplore = 8, SI_Industrial = 9, SI_IndustrialManufacture = 901,
    SI_IndustrialRepair = 902, SI_IndustrialRecycle = 903, SI_ManufactureShip = 911, SI_ManufactureDevice = 912,
    SI_ManufactureSmelt = 913, SI_ManufactureItem = 914, SI_Friend = 10, SI_Building = 11, SI_Captain = 12,
    SI_ProcessOverview = 13, SI_Legion = 14, SI_SpecialOperations = 1401, SI_Technology = 15, SI_Chat = 16,
    SI_Shop = 17, SI_ItemShop = 1701, SI_LegionShop = 1702, SI_OnlineArenaShop = 1703, SI_UltraChallengeShop = 1704,
    SI_InfluenceShop = 1705, SI_Task = 18, SI_DailyTask = 1801, SI_Challenge = 1802, SI_Influence = 1811,
    SI_Achievement = 1812, SI_Milestone = 1813, SI_Setting = 19, SI_Arena = 20, SI_PlayerInfo = 21, SI_Delegate = 22,
    SI_Mail = 23, SI_UltraChallenge = 24, SI_Colony = 25, SI_GuidTip = 27, SI_SpaceProbe = 28, SI_Visitor = 29,
    SI_FightMovingTrack = 10001, SI_PICTORIALBOOK = 30, SI_RECHARGE = 31, SI_DUNGEON = 32, SI_CAMP = 34,
    SI_MULTIVERSE = 35, SI_REPRISAL = 36, SI_Sequence = 37, SI_Prestige = 38, SI_Insure = 39, SI_SHIP_RECYCLE = 702,
}

[ProtoContract]
public sealed class SystemStatus : Extensible
{
    /// <summary>Id of the feature: a value of SystemId.</summary>
    [ProtoMember(1)] public int systemId;
    [ProtoMember(2)] public bool isUnlocked;
    /// <summary>
    /// Optional, as is isUnlocked: a locked feature with status 0 puts just its systemId on the
    /// wire.
    /// </summary>
    [ProtoMember(3)] public int status;
}

[ProtoContract]
public sealed class S2CUpdateSystemStatus : Extensible
{
    [ProtoMember(1)] public List<SystemStatus> systemStatus = [];
}

[ProtoContract] public sealed class C2SSysCtrlInquiry : Extensible;

[ProtoContract]
public sealed class S2CSysCtrlInquiry : Extensible
{
    [ProtoMember(1)] public List<SystemStatus> systemStatus = [];
}

[ProtoContract]
public sealed class C2SSysCtrlExist : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int systemId;
}

[ProtoContract] public sealed class S2CSysCtrlExist : Extensible;
