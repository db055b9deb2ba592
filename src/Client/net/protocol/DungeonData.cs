/*
 * Defines the messages that describe a map and its changes: elements, fleets with their ships and
 * moves, stellars, fortresses and the awards at settlement. DungeonMap holds the elements, while
 * UpdateFleets, UpdateStellers and UpdateMapElements pair a MapUpdateType with the changed
 * objects. Objects mostly point to each other by entity id, so a reader has to look the ids up.
 * protobuf-net identifies a member by its number alone, so names may change but numbers may not. A
 * member that is zero, false or null is left out when writing, except in DungeonBlackMarketGoods,
 * and a missing member keeps its initial value when reading.
 */
using ProtoBuf;

namespace PB;

// State of a map, shared by team dungeons and legion maps. Times are server times in whole seconds unless stated
// otherwise.

public enum FunctionBuffId
{
    /// <summary>
    /// The value 0 stands for no buff, so a FunctionBuff that arrives without an id reads as
    /// FUNCTION_BUFF_NONE.
    /// </summary>
    FUNCTION_BUFF_NONE = 0, TICKET_COUNT = 1, FLEET_SLOT_COUNT = 2, FLEET_MOVE_SPEED = 3, UP_LOAD_TIME = 4,
    DETECT_DISTANCE = 5, PURSUE_DISTANCE = 6, FIGHT_REWARD_COUNT = 7, BLACK_MARKET_PRICE = 8,
    BLACK_MARKET_ITEM_COUNT = 9, FLEET_LEAVE_SLOT = 10, FIGHT_PROTECTED = 11, FLEET_INVISIBLE = 12,
}

/// <summary>
/// Starts at 1, so 0, the value of an unset variable, names no type.
/// </summary>
public enum DungeonType { TEAM_DUNGEON = 1, LEGION_GVE = 2, LEGION_GVG = 3 }
/// <summary>
/// Starts at 1. A DungeonResource without a status therefore reads as 0, which has no name here and
/// has to be handled in a switch.
/// </summary>
public enum ResourceStatus { UN_UPLOAD = 1, QUEUE = 2, UPLOADING = 3, UPLOADED = 4 }

public enum MapEntityType
{
    /// <summary>
    /// NONE must be set explicitly, because the default 0 already means GATE. As a negative number
    /// it takes ten bytes on the wire. The value 3 isn't assigned.
    /// </summary>
    NONE = -1, GATE = 0, RESOURCE = 1, FLEET = 2, MINE = 4, PASS_GATE = 5, BLACK_MARKET = 6, REPRISAL_BOSS = 7,
    FORTRESS_CORE = 8, FORTRESS = 9, SPACESHIP = 10, OTHER = 99,
}

public enum FleetType { ROLE = 1, NPC = 2 }

public enum DungeonOverReason
{
    TIME_OUT = 1, LEADER_SETTLE = 2, TEAM_DISMISS = 3, GAME_OVER = 4, SERVER_RESTART = 5, GM_OVER = 6, NO_ONE = 7,
}

/// <summary>
/// Type of a map update. 1 to 19, 57 and 58: fleets and map elements. 31 to 43: big map of the legion. 50 to 56 and 59:
/// fortresses.
/// </summary>
public enum MapUpdateType
{
    /// <summary>
    /// The members aren't in numeric order, and 33, 37 and 40 aren't assigned. A range test for
    /// fortresses from 50 to 59 must exclude 57 and 58, which concern fleets.
    /// </summary>
    MOVE_BEGIN = 1, MOVE_END = 2, UP_RES_UPDATE = 3, FIGHT_BEGIN = 4, FIGHT_RESULT = 5, FIGHT_PROTECT_END = 6,
    FLEET_ADD = 7, FLEET_REMOVE_ON_FIGHT_FAILED = 8, FLEET_REMOVE_ON_LEAVE = 9, FLEET_REMOVE_ON_EXIT = 10,
    FIGHT_SHOW_END = 13, FLEET_REMOVE_ON_MOVE = 14, FLEET_BEGIN_JUMPING = 15, FLEET_END_JUMPING = 16,
    MAP_ADD_RESOURCE = 11, MAP_REMOVE_RESOURCE = 12, MAP_ELEMENT_DEL = 17, UPDATE_REPRISAL_BOSS = 18,
    FLEET_INVISIABLE_END = 19, BIGMAP_ADD_MOVE_TASK = 31, BIGMAP_REMOVE_MOVE_TASK = 32, BIGMAP_ADD_FLAG = 34,
    BIGMAP_DREMOVE_FLAG = 35, BIGMAP_NPC_DEAD = 36, BIGMAP_RESOURCE_UPDATE = 38, BIGMAP_FLEET_COUNT_UPDATE = 39,
    BIGMAP_UNLOCK_STELLAR = 41, BIGMAP_ADD_FLEET = 42, BIGMAP_REMOVE_FLEET = 43, FLEET_FORTRESS_FIGHT_WAIT = 50,
    FLEET_FORTRESS_FIGHT_WAIT_CANCEL = 51, FORTRESS_WAIT_FLEET_ADD = 52, FORTRESS_WAIT_FLEET_REMOVE = 53,
    FORTRESS_DURABILITY_UPDATE = 54, FORTRESS_OCCUPY_LEGION_UPDATE = 55, FORTRESS_MORAL_UPDATE = 56,
    FLEET_BUFF_CHANGED = 57, FLEET_TELEPORT = 58, FORTRESS_OCCUPY_ALL = 59,
}

public enum FleetStatus
{
    /// <summary>
    /// The numbers are wire values and don't express progress: NPC_TRACE, NPC_BACK and FLEET_EXIT
    /// are listed last but have 7 to 9. Compare for equality, not with less or greater, and don't
    /// renumber to match the source order.
    /// </summary>
    IDLE = 1, ANCHOR = 2, MOVE = 3, FIGHT = 4, UP_RES = 5, DESTROY = 6, FIGHT_WAIT = 10, JUMPING = 11,
    BIG_MAP_MOVE = 12, FORTRESS_FIGHT_WAIT = 13, USE_SKILL = 14, NPC_TRACE = 7, NPC_BACK = 8, FLEET_EXIT = 9,
}

/// <summary>Buff on one fleet, or on all fleets of a dungeon run.</summary>
[ProtoContract]
public sealed class FunctionBuff : Extensible
{
    [ProtoMember(1)] public FunctionBuffId functionBuffId;
    [ProtoMember(2)] public int effectValue;
    /// <summary>Expiry as server time in milliseconds; -1 for a permanent buff.</summary>
    [ProtoMember(3)] public long expires;
}

[ProtoContract]
public sealed class DungeonUnLockType : Extensible
{
    [ProtoMember(1)] public int type;
    /// <summary>
    /// An empty list writes nothing, so a receiver can't tell "no dungeons" from a list that wasn't
    /// sent.
    /// </summary>
    [ProtoMember(2)] public List<int> dungeonIds = [];
}

[ProtoContract]
public sealed class Dungeon : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public int defineId;
    [ProtoMember(3)] public int cd;
}

/// <summary>Map element other than a fleet.</summary>
[ProtoContract]
public sealed class DungeonMapElement : Extensible
{
    [ProtoMember(1)] public int entityId;
    [ProtoMember(2)] public int defineId;
    /// <summary>Type of the element. GATE if missing.</summary>
    [ProtoMember(3)] public MapEntityType type;
    /// <summary>
    /// Null if it wasn't sent. A position at the origin is still an object: it arrives as an empty
    /// message with x and y at 0.
    /// </summary>
    [ProtoMember(4)] public DungeonPos? pos;
    [ProtoMember(5)] public List<DungeonResource> resources = [];
    [ProtoMember(6)] public int toStellarId;
    /// <summary>
    /// This member and the two after it are null unless the element brings such details, so check
    /// them for null even if the type suggests that they are present.
    /// </summary>
    [ProtoMember(7)] public DungeonFleet? reprisalBoss;
    [ProtoMember(8)] public DungeonBlackMarket? market;
    [ProtoMember(9)] public DungeonFortress? fortress;
}

[ProtoContract]
public sealed class DungeonSpaceShipView : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public int defineId;
    [ProtoMember(3)] public int level;
    [ProtoMember(4)] public string? name;
    [ProtoMember(5)] public int hp;
    [ProtoMember(6)] public int maxHp;
    [ProtoMember(7)] public int index;
}

[ProtoContract]
public sealed class DungeonMap : Extensible
{
    [ProtoMember(1)] public int templateId;
    [ProtoMember(2)] public int length;
    [ProtoMember(3)] public int width;
    [ProtoMember(4)] public List<DungeonMapElement> elements = [];
}

/// <summary>Position on the ground plane. y is the z coordinate of the scene.</summary>
[ProtoContract]
public sealed class DungeonPos : Extensible
{
    /// <summary>
    /// Floats, unlike the positions in battles, which are in hundredths of a world unit. Values
    /// can't be copied from one to the other without scaling.
    /// </summary>
    [ProtoMember(1)] public float x;
    [ProtoMember(2)] public float y;
}

[ProtoContract]
public sealed class DungeonMoveTask : Extensible
{
    /// <summary>
    /// Null if missing, in which case the move has no known starting point. Check both ends before
    /// interpolating between them.
    /// </summary>
    [ProtoMember(1)] public DungeonPos? fromPos;
    [ProtoMember(2)] public DungeonPos? toPos;
    [ProtoMember(3)] public int eleEntityId;
    /// <summary>
    /// The times are whole seconds. A move from 100 to 104 lasts 4, and one that begins and ends in
    /// the same second lasts 0, so guard any division by the duration.
    /// </summary>
    [ProtoMember(4)] public int beginTime;
    [ProtoMember(5)] public int createTime;
    [ProtoMember(6)] public int endTime;
    [ProtoMember(7)] public int traceEntityId;
    [ProtoMember(8)] public int actionPoint;
}

[ProtoContract]
public sealed class FleetSettleStatus : Extensible
{
    [ProtoMember(1)] public int fleetIndex;
    [ProtoMember(2)] public bool isDestroy;
    /// <summary>
    /// Left out at 0, so a destroyed fleet's hit points read back as 0 just like ones that were
    /// never filled in. isDestroy states the fact separately.
    /// </summary>
    [ProtoMember(3)] public int hp;
    [ProtoMember(4)] public int maxHp;
    [ProtoMember(5)] public int level;
}

[ProtoContract]
public sealed class DungeonSettleAwards : Extensible
{
    [ProtoMember(1)] public int itemId;
    /// <summary>
    /// Has number 4 because 2 and 3 aren't defined here. Values received under those numbers are
    /// kept by Extensible as unknown members.
    /// </summary>
    [ProtoMember(4)] public List<AwardItem> awards = [];
}

[ProtoContract]
public sealed class DungeonTeamSettleAwards : Extensible
{
    [ProtoMember(1)] public long roleId;
    [ProtoMember(2)] public string? name;
    [ProtoMember(3)] public List<int> itemIds = [];
    [ProtoMember(4)] public List<int> unshareItemIds = [];
}

[ProtoContract]
public sealed class DungeonResource : Extensible
{
    [ProtoMember(1)] public int entityId;
    [ProtoMember(2)] public int itemId;
    /// <summary>
    /// Reads as 0 if missing, which is none of the named states.
    /// </summary>
    [ProtoMember(3)] public ResourceStatus status;
    [ProtoMember(4)] public int startTime;
    [ProtoMember(5)] public bool insurance;
}

[ProtoContract]
public sealed class DungeonFleetSlot : Extensible
{
    [ProtoMember(1)] public int index;
    /// <summary>
    /// Refers to a fleet by DungeonFleet.entityId. It is 0 if left out, so check isValid as well
    /// before looking the fleet up.
    /// </summary>
    [ProtoMember(2)] public int fleetEntityId;
    [ProtoMember(3)] public bool isValid;
}

[ProtoContract]
public sealed class DungeonFleet : Extensible
{
    [ProtoMember(1)] public int entityId;
    [ProtoMember(2)] public long roleId;
    /// <summary>
    /// An index, not an id: across the map a fleet is identified by entityId, which the other
    /// messages refer to.
    /// </summary>
    [ProtoMember(3)] public int fleetIndex;
    [ProtoMember(4)] public List<DungeonShip> ships = [];
    [ProtoMember(5)] public string? roleName;
    [ProtoMember(6)] public string? fleetName;
    [ProtoMember(7)] public FleetStatus status;
    [ProtoMember(8)] public int maxVolume;
    [ProtoMember(9)] public int volume;
    [ProtoMember(10)] public int maxInsuranceVolume;
    [ProtoMember(11)] public int insuranceVolume;
    /// <summary>
    /// Number 14 isn't defined between this member and moveTask. If it arrives, Extensible keeps it
    /// and writes it back.
    /// </summary>
    [ProtoMember(12)] public DungeonPos? pos;
    [ProtoMember(13)] public int anchorEleEntityId;
    /// <summary>
    /// Null if missing. A fleet can carry a DungeonMoveTask in two places, here and inside
    /// bigMapMoveTask, so code that follows a moving fleet has to consider both.
    /// </summary>
    [ProtoMember(15)] public DungeonMoveTask? moveTask;
    [ProtoMember(16)] public List<DungeonResource> resources = [];
    [ProtoMember(17)] public int enemyEntityId;
    [ProtoMember(18)] public int fightStartTime;
    [ProtoMember(19)] public int fightEndTime;
    [ProtoMember(20)] public float moveSpeed;
    [ProtoMember(21)] public int power;
    [ProtoMember(22)] public int level;
    [ProtoMember(23)] public long teamId;
    [ProtoMember(24)] public int icon;
    /// <summary>
    /// Starts at 1 in the enum, so a fleet without this member is neither ROLE nor NPC.
    /// </summary>
    [ProtoMember(25)] public FleetType fleetType;
    [ProtoMember(26)] public int npcDefineId;
    [ProtoMember(27)] public bool autoUpRes;
    [ProtoMember(28)] public bool autoBack;
    [ProtoMember(29)] public FightShowInfo? showInfo;
    [ProtoMember(30)] public BigMapMoveTask? bigMapMoveTask;
    [ProtoMember(31)] public int stellarId;
    [ProtoMember(32)] public bool bossKilled;
    [ProtoMember(33)] public int jumpBeginTime;
    [ProtoMember(34)] public int actionPoint;
    [ProtoMember(35)] public int nearAnchorEleEntityId;
    [ProtoMember(36)] public int inVisibleStartTime;
    [ProtoMember(37)] public int flagSkillAvailableNum;
    [ProtoMember(38)] public long flagSkillNextUseTime;
    /// <summary>
    /// FunctionBuff.expires is in milliseconds while the other times of the fleet are in seconds.
    /// At server second 1000, a buff with expires 1000500 has 500 ms left. Test for -1 first,
    /// because a permanent buff would otherwise look expired.
    /// </summary>
    [ProtoMember(39)] public List<FunctionBuff> buffs = [];
    [ProtoMember(40)] public int frameId;
}

[ProtoContract]
public sealed class DungeonShip : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public string? name;
    [ProtoMember(3)] public int defineId;
    [ProtoMember(4)] public int entityId;
    /// <summary>
    /// A plain number, not a DungeonPos as in DungeonFleet.pos.
    /// </summary>
    [ProtoMember(5)] public int pos;
    [ProtoMember(6)] public int level;
    [ProtoMember(7)] public int hp;
    [ProtoMember(8)] public int maxHp;
}

[ProtoContract]
public sealed class FightShowInfo : Extensible
{
    /// <summary>
    /// The spelling of the name has no effect on the wire. Renaming it affects only the code that
    /// uses it, as long as the number stays.
    /// </summary>
    [ProtoMember(1)] public int fleetEngtityId1;
    [ProtoMember(2)] public int fleetEngtityId2;
    /// <summary>
    /// Doesn't describe the outcome alone: a tie has its own flag in isTied, and a missing id reads
    /// as 0.
    /// </summary>
    [ProtoMember(3)] public int winEntityId;
    [ProtoMember(4)] public bool isTied;
    [ProtoMember(5)] public int endTime;
    [ProtoMember(6)] public List<DungeonShip> shipsBeforeFight = [];
    [ProtoMember(7)] public string? fightLogId;
    [ProtoMember(8)] public string? fightLogHttpAddress;
}

[ProtoContract]
public sealed class UpdateFleets : Extensible
{
    /// <summary>
    /// One type applies to the whole list, so fleets with different kinds of change need separate
    /// UpdateFleets objects.
    /// </summary>
    [ProtoMember(1)] public MapUpdateType type;
    [ProtoMember(2)] public List<DungeonFleet> fleets = [];
}

[ProtoContract]
public sealed class UpdateStellers : Extensible
{
    [ProtoMember(1)] public MapUpdateType type;
    [ProtoMember(2)] public List<Stellar> stellars = [];
}

[ProtoContract]
public sealed class FortressData : Extensible
{
    /// <summary>
    /// Has the same content as DungeonFortress.durability but another number, as do the other
    /// members, so the two messages can't be read as each other and need copying member by member.
    /// A durability of 0 is left out, hence the value alone doesn't show whether it was sent.
    /// </summary>
    [ProtoMember(1)] public int fortressDurability;
    [ProtoMember(2)] public string? occupyLegionName;
    [ProtoMember(3)] public LegionLogo? occupyLegionLogo;
    [ProtoMember(4)] public List<int> waitFleetEntityId = [];
    [ProtoMember(5)] public int morale;
}

[ProtoContract]
public sealed class UpdateMapElements : Extensible
{
    [ProtoMember(1)] public int entityId;
    /// <summary>
    /// Needed to interpret the rest. With FORTRESS_MORAL_UPDATE, for example, a fortressDurability
    /// of 0 may only mean that the durability wasn't filled in.
    /// </summary>
    [ProtoMember(2)] public MapUpdateType type;
    [ProtoMember(3)] public List<DungeonResource> resources = [];
    [ProtoMember(4)] public FortressData? fortressData;
}

[ProtoContract]
public sealed class PersonalDevoteRankItem : Extensible
{
    [ProtoMember(1)] public int rank;
    [ProtoMember(2)] public long roleId;
    [ProtoMember(3)] public int icon;
    [ProtoMember(4)] public int frameId;
    [ProtoMember(5)] public string? name;
    [ProtoMember(6)] public int level;
    [ProtoMember(7)] public int military;
    [ProtoMember(8)] public int devote;
}

[ProtoContract]
public sealed class LegionGveReward : Extensible
{
    [ProtoMember(1)] public bool personal;
    [ProtoMember(2)] public int itemId;
    [ProtoMember(3)] public int count;
}

[ProtoContract]
public sealed class GalaxyMap : Extensible
{
    [ProtoMember(1)] public List<Stellar> stellars = [];
    [ProtoMember(2)] public int bornStellarId;
    /// <summary>
    /// Fleets are listed beside the stellars and not inside them. Each carries the stellar it
    /// belongs to in DungeonFleet.stellarId.
    /// </summary>
    [ProtoMember(3)] public List<DungeonFleet> fleets = [];
}

[ProtoContract]
public sealed class BigMapMoveTask : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    /// <summary>
    /// A repeated field keeps its order on the wire, so the path arrives in the sequence in which
    /// it was built.
    /// </summary>
    [ProtoMember(2)] public List<int> pathList = [];
    [ProtoMember(3)] public int beginTime;
    [ProtoMember(4)] public int startTime;
    [ProtoMember(5)] public int endTime;
    [ProtoMember(6)] public int actionPoint;
    [ProtoMember(7)] public int pathGateEntityId;
    /// <summary>
    /// Nested move with its own times and positions. Null if missing, even while the outer task has
    /// a path.
    /// </summary>
    [ProtoMember(8)] public DungeonMoveTask? moveTask;
}

[ProtoContract]
public sealed class Stellar : Extensible
{
    [ProtoMember(1)] public int stellarId;
    [ProtoMember(2)] public bool unlock;
    [ProtoMember(3)] public int remainResources;
    [ProtoMember(4)] public int totalResources;
    /// <summary>
    /// Sent separately and not computed from fleetEntityId, so nothing here keeps it equal to the
    /// length of that list. Number 5 isn't defined.
    /// </summary>
    [ProtoMember(6)] public int fleetCount;
    [ProtoMember(7)] public bool npcAlive;
    [ProtoMember(8)] public bool keyNpcAlive;
    [ProtoMember(9)] public bool bossAlive;
    [ProtoMember(10)] public bool flag;
    [ProtoMember(11)] public int templateId;
    [ProtoMember(12)] public List<int> fleetEntityId = [];
    [ProtoMember(13)] public LegionIntro? legionIntro;
}

[ProtoContract]
public sealed class DungeonBlackMarketGoods : Extensible
{
    /// <summary>
    /// Both members are required, so protobuf-net writes them even at 0. Goods that were never
    /// bought still send buyTimes 0 explicitly.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int goodsId;
    [ProtoMember(2, IsRequired = true)] public int buyTimes;
}

[ProtoContract]
public sealed class DungeonBlackMarket : Extensible
{
    [ProtoMember(1)] public List<DungeonBlackMarketGoods> goods = [];
}

[ProtoContract]
public sealed class Defender : Extensible
{
    [ProtoMember(1)] public int npcId;
    /// <summary>
    /// False if missing, so a living defender has to be sent with true.
    /// </summary>
    [ProtoMember(2)] public bool isAlive;
}

[ProtoContract]
public sealed class DungeonFortress : Extensible
{
    [ProtoMember(1)] public List<DungeonFleet> fleets = [];
    /// <summary>
    /// Only ids, while the list fleets above contains complete DungeonFleet objects.
    /// </summary>
    [ProtoMember(2)] public List<int> waitFleetEntityId = [];
    [ProtoMember(3)] public int killerFleetEntityId;
    [ProtoMember(4)] public int durability;
    [ProtoMember(5)] public long occupyLegionId;
    [ProtoMember(6)] public string? occupyLegionName;
    [ProtoMember(7)] public LegionLogo? occupyLegionLogo;
    [ProtoMember(8)] public int morale;
    [ProtoMember(9)] public List<Defender> defenders = [];
}
