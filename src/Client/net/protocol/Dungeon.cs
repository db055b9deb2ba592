/*
 * Carries the actions and events of a team dungeon, from exploring and entering it to the
 * settlement of its rewards. S2CDungeonEnter brings the full picture of map, fleets, slots and
 * coins, and later messages without a request, such as S2CDungeonUpdate and S2CUpdateFleetSlots,
 * bring parts of it again. Inside a dungeon, fleets, enemies and resources are addressed by int
 * entity ids, which are different from the long role and dungeon ids. Each C2S message has an S2C
 * answer with the same ending, and some of those answers are empty. The classes hold data only.
 */
using ProtoBuf;

namespace PB;

// Team dungeons: exploring, sending fleets and collecting rewards.

[ProtoContract]
public sealed class C2SUseFlagSkill : Extensible
{
    [ProtoMember(1)] public DoingType doingType;
    [ProtoMember(2)] public int fleetEntityId;
    /// <summary>
    /// Null is not written, so the receiver sees null when a skill is sent without a position.
    /// </summary>
    [ProtoMember(3)] public DungeonPos? toPos;
}

[ProtoContract]
public sealed class S2CUseFlagSkill : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public int flagSkillAvailableNum;
    [ProtoMember(3)] public long flagSkillNextUseTime;
}

/// <summary>
/// Offers a position, an element or an entity to trace as the target. All three are optional and
/// the class does not check them, so the sender decides which to fill in; an id left at 0 looks the
/// same as one that was not given.
/// </summary>
[ProtoContract]
public sealed class C2SMoveFleet : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public DungeonPos? toPos;
    [ProtoMember(3)] public int eleEntityId;
    [ProtoMember(4)] public int traceEntityId;
}

[ProtoContract]
public sealed class S2CMoveFleet : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public DungeonMoveTask? task;
    /// <summary>
    /// Not packed, so each id is written with its own field tag. An empty list adds nothing to the
    /// message.
    /// </summary>
    [ProtoMember(3)] public List<int> dropResEntityIds = [];
}

[ProtoContract]
public sealed class C2SUploadResources : Extensible
{
    /// <summary>
    /// Required here but optional in C2SCancelUploadResources. The difference shows only for 0,
    /// which is written here and left out there, and reads back as 0 in both.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int fleetEntityId;
    [ProtoMember(2)] public int resEntityId;
}

/// <summary>
/// Empty, so it does not say which fleet or resource it confirms; the client has to remember that
/// from its request.
/// </summary>
[ProtoContract] public sealed class S2CUploadResources : Extensible;

[ProtoContract]
public sealed class C2SCancelUploadResources : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public int resEntityId;
}

[ProtoContract] public sealed class S2CCancelUploadResources : Extensible;

[ProtoContract]
public sealed class C2SGetResourcesList : Extensible
{
    [ProtoMember(1)] public int eleEntityId;
}

[ProtoContract]
public sealed class S2CGetResourcesList : Extensible
{
    /// <summary>
    /// Repeats the element id of the request, so a late answer can be matched to the element it
    /// describes.
    /// </summary>
    [ProtoMember(1)] public int eleEntityId;
    [ProtoMember(2)] public List<DungeonResource> resourceList = [];
}

/// <summary>
/// Names the two sides by entity id and gives no id for the fight itself. S2CFightEnd has only
/// logId and showInfo at its top level, so the two messages share no field to match them by.
/// </summary>
[ProtoContract]
public sealed class S2CFightBegin : Extensible
{
    [ProtoMember(1)] public int entityId1;
    [ProtoMember(2)] public int entityId2;
    [ProtoMember(3)] public int startTime;
}

[ProtoContract]
public sealed class S2CFightEnd : Extensible
{
    [ProtoMember(1)] public string? logId;
    [ProtoMember(2)] public FightShowInfo? showInfo;
}

[ProtoContract]
public sealed class C2SLeaveFleet : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
}

[ProtoContract] public sealed class S2CLeaveFleet : Extensible;

[ProtoContract]
public sealed class S2CDungeonUpdate : Extensible
{
    [ProtoMember(1)] public List<UpdateFleets> fleets = [];
    [ProtoMember(2)] public List<UpdateMapElements> mapElements = [];
}

[ProtoContract]
public sealed class C2SViewOtherRole : Extensible
{
    [ProtoMember(1)] public long roleId;
    [ProtoMember(2)] public int fleetEntityId;
}

/// <summary>
/// Describes a role or an NPC with one set of fields. Whatever the server leaves out reads as 0,
/// false, null or an empty list, so names and the logo have to be checked for null before use.
/// </summary>
[ProtoContract]
public sealed class S2CViewOtherRole : Extensible
{
    [ProtoMember(1)] public int roleIcon;
    [ProtoMember(2)] public string? roleName;
    [ProtoMember(3)] public long roleId;
    [ProtoMember(4)] public string? sortRoleId;
    [ProtoMember(5)] public LegionLogo? legionLogo;
    [ProtoMember(6)] public string? legionName;
    [ProtoMember(7)] public bool ableAddFriend;
    [ProtoMember(8)] public int npcEntityId;
    [ProtoMember(9)] public int npcDefineId;
    [ProtoMember(10)] public List<DungeonSpaceShipView> ships = [];
    [ProtoMember(11)] public int frameId;
    [ProtoMember(12)] public int power;
    [ProtoMember(13)] public int fleetEntityId;
}

/// <summary>
/// Both switches travel together. A false is not written and a missing field reads as false, so a
/// message with only autoUpload set to true also says that autoBack is false and not that it is
/// unchanged. Fill in both from the current state to change just one.
/// </summary>
[ProtoContract]
public sealed class C2SSetAutoOption : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public bool autoUpload;
    [ProtoMember(3)] public bool autoBack;
}

[ProtoContract]
public sealed class S2CSetAutoOption : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public bool autoUpload;
    [ProtoMember(3)] public bool autoBack;
}

[ProtoContract]
public sealed class C2SAutoLoadRes : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
}

[ProtoContract]
public sealed class S2CAutoLoadRes : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
}

[ProtoContract] public sealed class C2SJumpOut : Extensible;
[ProtoContract] public sealed class S2CJumpOut : Extensible;
[ProtoContract] public sealed class C2SGetExploreredDungeon : Extensible;

/// <summary>
/// Shares dungeon, endSeconds and dungeonDefineId with S2CBeginExplorer but under other numbers:
/// dungeon is 1 here and 3 there, and endSeconds is 3 here and 1 there. The bytes of one cannot be
/// read as the other.
/// </summary>
[ProtoContract]
public sealed class S2CGetExploreredDungeon : Extensible
{
    /// <summary>
    /// May be null, so check it before use, even when dungeonDefineId is set.
    /// </summary>
    [ProtoMember(1)] public Dungeon? dungeon;
    [ProtoMember(2)] public List<DungeonUnLockType> types = [];
    [ProtoMember(3)] public int endSeconds;
    [ProtoMember(4)] public int dungeonDefineId;
    [ProtoMember(5)] public int maxDungeonCoin;
    [ProtoMember(6)] public long maxCoinNextRestTime;
}

[ProtoContract] public sealed class C2SStopExplore : Extensible;
[ProtoContract] public sealed class S2CStopExplore : Extensible;

[ProtoContract]
public sealed class S2CBeginExplorer : Extensible
{
    [ProtoMember(1)] public int endSeconds;
    [ProtoMember(2)] public int dungeonDefineId;
    [ProtoMember(3)] public Dungeon? dungeon;
}

[ProtoContract]
public sealed class C2SDispatchFleet : Extensible
{
    /// <summary>
    /// An index of 0 is left out when written and reads back as 0, so the first position needs no
    /// special treatment.
    /// </summary>
    [ProtoMember(1)] public int fleetIndex;
}

[ProtoContract]
public sealed class S2CDispatchFleet : Extensible
{
    [ProtoMember(1)] public List<DungeonFleetSlot> slots = [];
}

[ProtoContract]
public sealed class C2SChallengeFleet : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public int enemyEntityId;
}

[ProtoContract] public sealed class S2CChallengeFleet : Extensible;

[ProtoContract]
public sealed class C2SDungeonEnter : Extensible
{
    [ProtoMember(1)] public long dungeonId;
}

/// <summary>
/// Gives the starting state on entry. Its slots, dungeonCoin and teamAwardsCount come again later
/// in S2CUpdateFleetSlots, S2CUpdateDungeonCoin and S2CUpdateTeamAwardsCount, the last under the
/// name totalCount.
/// </summary>
[ProtoContract]
public sealed class S2CDungeonEnter : Extensible
{
    [ProtoMember(1)] public Dungeon? dungeon;
    [ProtoMember(2)] public DungeonMap? map;
    [ProtoMember(3)] public int birthEntityId;
    [ProtoMember(4)] public List<DungeonFleet> fleetlist = [];
    [ProtoMember(5)] public long teamId;
    [ProtoMember(6)] public List<DungeonFleetSlot> slots = [];
    [ProtoMember(7)] public int teamAwardsCount;
    [ProtoMember(8)] public int dungeonCoin;
    [ProtoMember(9)] public List<FunctionBuff> shareBuffList = [];
}

[ProtoContract] public sealed class C2SGetFinalResources : Extensible;

[ProtoContract]
public sealed class S2CGetFinalResources : Extensible
{
    [ProtoMember(1)] public List<DungeonTeamSettleAwards> awards = [];
    [ProtoMember(2)] public int dungeonCoin;
}

[ProtoContract]
public sealed class S2CDebugDungeonToJson : Extensible
{
    [ProtoMember(1)] public string? json;
}

[ProtoContract]
public sealed class C2SSettle : Extensible
{
    /// <summary>
    /// With no items chosen the list is empty and the whole message serialises to zero bytes.
    /// </summary>
    [ProtoMember(1)] public List<int> itemIds = [];
}

[ProtoContract]
public sealed class S2CSettle : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public int defineId;
    [ProtoMember(3)] public int escapeSeconds;
    [ProtoMember(4)] public List<FleetSettleStatus> fleetStatus = [];
    /// <summary>
    /// Uses DungeonSettleAwards, unlike the awards in S2CCheckSettle, S2CDungeonOver and
    /// S2CGetFinalResources, which use DungeonTeamSettleAwards. Code that shows rewards needs a
    /// path for each type.
    /// </summary>
    [ProtoMember(5)] public List<DungeonSettleAwards> awards = [];
    [ProtoMember(6)] public int dungeonCoin;
    [ProtoMember(7)] public int maxDungeonCoin;
    [ProtoMember(8)] public int teamType;
    [ProtoMember(9)] public int reprisalGalaxyId;
}

[ProtoContract] public sealed class C2SCheckSettle : Extensible;

[ProtoContract]
public sealed class S2CCheckSettle : Extensible
{
    [ProtoMember(1)] public List<DungeonTeamSettleAwards> awards = [];
    [ProtoMember(2)] public int dungeonCoin;
    [ProtoMember(3)] public int teamType;
    [ProtoMember(4)] public int reprisalGalaxyId;
}

/// <summary>
/// Agrees with S2CCheckSettle in fields 1 to 3 only. Number 4 is the reason here but
/// reprisalGalaxyId there, and reprisalGalaxyId has number 5 here.
/// </summary>
[ProtoContract]
public sealed class S2CDungeonOver : Extensible
{
    [ProtoMember(1)] public List<DungeonTeamSettleAwards> awards = [];
    [ProtoMember(2)] public int dungeonCoin;
    [ProtoMember(3)] public int teamType;
    [ProtoMember(4)] public DungeonOverReason reason;
    [ProtoMember(5)] public int reprisalGalaxyId;
}

[ProtoContract]
public sealed class S2CUpdateTeamAwardsCount : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public int count;
    [ProtoMember(3)] public int totalCount;
}

[ProtoContract]
public sealed class S2CUpdateDungeonCoin : Extensible
{
    /// <summary>
    /// Tells whose fleet the change belongs to, so a client should not assume that the update
    /// concerns its own fleet.
    /// </summary>
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public int addCount;
    [ProtoMember(3)] public int dungeonCoin;
}

[ProtoContract] public sealed class C2SGetDungeonCoinInfo : Extensible;

[ProtoContract]
public sealed class S2CGetDungeonCoinInfo : Extensible
{
    [ProtoMember(1)] public int weekCoinCount;
    /// <summary>
    /// An int, while maxCoinNextRestTime in S2CGetExploreredDungeon is a long, so shared code
    /// should use the wider type.
    /// </summary>
    [ProtoMember(2)] public int nextRestTime;
}

[ProtoContract] public sealed class C2SDungeonTaskInfo : Extensible;

[ProtoContract]
public sealed class S2CDungeonTaskInfo : Extensible
{
    [ProtoMember(1)] public List<Tuple2> data = [];
}

[ProtoContract]
public sealed class C2SDungeonTaskTake : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int dungeonId;
}

/// <summary>
/// Returns a single pair of the type listed in S2CDungeonTaskInfo, next to the rewards, so a client
/// can update one entry of its list by key.
/// </summary>
[ProtoContract]
public sealed class S2CDungeonTaskTake : Extensible
{
    [ProtoMember(1, IsRequired = true)] public Tuple2 data = null!;
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}

/// <summary>
/// All three ids are required and so are sent even when 0. The answer repeats only elementId, so
/// the client has to remember the fleet and the uniqueId itself.
/// </summary>
[ProtoContract]
public sealed class C2SBlackMarketBuy : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int fleetEntityId;
    [ProtoMember(2, IsRequired = true)] public int elementId;
    [ProtoMember(3, IsRequired = true)] public int uniqueId;
}

[ProtoContract]
public sealed class S2CBlackMarketBuy : Extensible
{
    /// <summary>
    /// Brings the market as a whole, so the client can replace its copy. The field is null until it
    /// is set, whatever its type says.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public DungeonBlackMarket market = null!;
    [ProtoMember(2, IsRequired = true)] public int elementId;
}

[ProtoContract]
public sealed class S2CFloatRewards : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public List<AwardItem> awards = [];
    [ProtoMember(3)] public int coin;
}

/// <summary>
/// Has the same single field as S2CDispatchFleet, so the two produce identical bytes for the same
/// slots; only the message type tells an answer from an update without a request.
/// </summary>
[ProtoContract]
public sealed class S2CUpdateFleetSlots : Extensible
{
    [ProtoMember(1)] public List<DungeonFleetSlot> slots = [];
}
