/*
 * Data classes that protobuf-net serializes for a legion's dungeon map. A C2S type goes from
 * client to server, and the S2C type with the same ending carries the answer; S2C types without
 * such a partner, for example S2CLDBigMapUpdate, bring news that no request here asks for. The map
 * has two levels: S2CLDGetBigMapInfo describes the galaxy and S2CLDGetInnerMapInfo the inside of
 * one stellar, and separate update messages carry changes to each. On the wire a field is known by
 * its number, so its C# name can change freely but its number and type cannot.
 */
using ProtoBuf;

namespace PB;

// Legion map against computer opponents (GvE). The messages of the map between legions (LegionGvg) use other names and
// field numbers.

[ProtoContract] public sealed class C2SLDStart : Extensible;

[ProtoContract]
public sealed class S2CLDStart : Extensible
{
    /// <summary>
    /// The same type that answers C2SLDGetBigMapInfo, so a start can deliver the big map without a
    /// second request. Null if the reply leaves it out.
    /// </summary>
    [ProtoMember(1)] public S2CLDGetBigMapInfo? mapInfo;
}

[ProtoContract] public sealed class C2SLDGetBigMapInfo : Extensible;

[ProtoContract]
public sealed class S2CLDGetBigMapInfo : Extensible
{
    [ProtoMember(1)] public GalaxyMap? map;
    [ProtoMember(2)] public int createTime;
    [ProtoMember(3)] public int devote;
    [ProtoMember(4)] public int legionDevote;
    [ProtoMember(5)] public int openTimesInWeek;
    /// <summary>
    /// protobuf-net doesn't write a false bool, so a closed map and a missing field look the same
    /// to the reader.
    /// </summary>
    [ProtoMember(6)] public bool openNow;
    [ProtoMember(7)] public int bornStellarId;
    /// <summary>
    /// One gate only; S2CLegionGvgEnter has a list of gates in the corresponding field.
    /// </summary>
    [ProtoMember(8)] public int birthGateEntityId;
    /// <summary>
    /// Protobuf writes nothing for an empty list. Without the initializer, a reply with no slots
    /// would leave null here instead of a list of length 0.
    /// </summary>
    [ProtoMember(9)] public List<DungeonFleetSlot> slots = [];
    [ProtoMember(10)] public List<int> openedAreaIds = [];
    [ProtoMember(11)] public List<int> stellarFortressReward = [];
    [ProtoMember(12)] public List<int> occupyFortressStellarId = [];
    [ProtoMember(13)] public int historyDevote;
    [ProtoMember(14)] public bool fortressOccupyAll;
}

[ProtoContract]
public sealed class S2CLegionGveOpen : Extensible
{
    [ProtoMember(1)] public int createTime;
}

[ProtoContract]
public sealed class C2SLDGetInnerMapInfo : Extensible
{
    [ProtoMember(1)] public int stellarId;
}

[ProtoContract]
public sealed class S2CLDGetInnerMapInfo : Extensible
{
    /// <summary>
    /// Names the stellar that the map belongs to, so the reply can be placed without remembering
    /// the request.
    /// </summary>
    [ProtoMember(1)] public int stellarId;
    [ProtoMember(2)] public DungeonMap? map;
    [ProtoMember(3)] public int birthEntityId;
    [ProtoMember(4)] public List<DungeonFleet> fleetlist = [];
    [ProtoMember(5)] public List<DungeonFleetSlot> slots = [];
}

[ProtoContract]
public sealed class C2SLDBigMapMoveFleet : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public int toStellarId;
    [ProtoMember(3)] public bool continueMove;
    /// <summary>
    /// Repeated fields keep their order, so the ids are read in the order in which they were added.
    /// </summary>
    [ProtoMember(4)] public List<int> pathList = [];
    /// <summary>
    /// A move inside a stellar, nested in the move between stellars. It has its own fleetEntityId
    /// and toStellarId, so the same fleet and stellar can occur twice in one request. Null sends no
    /// inner move.
    /// </summary>
    [ProtoMember(5)] public C2SLDMoveFleet? moveFleetReq;
}

[ProtoContract]
public sealed class S2CLDBigMapMoveFleet : Extensible
{
    [ProtoMember(1)] public BigMapMoveTask? task;
}

[ProtoContract]
public sealed class S2CLDBigMapUpdate : Extensible
{
    [ProtoMember(1)] public List<UpdateStellers> stellars = [];
    [ProtoMember(2)] public List<UpdateFleets> fleets = [];
}

[ProtoContract] public sealed class C2SLDGetRankInfo : Extensible;

[ProtoContract]
public sealed class S2CLDGetRankInfo : Extensible
{
    [ProtoMember(1)] public List<PersonalDevoteRankItem> rankItems = [];
    /// <summary>
    /// S2CLegionGvgGetRankInfo spells its field 2 differently. Only the number is sent, so both
    /// spellings give the same bytes.
    /// </summary>
    [ProtoMember(2)] public int donete;
    [ProtoMember(3)] public int startTime;
    [ProtoMember(4)] public int endTime;
}

[ProtoContract]
public sealed class C2SLDAddFlag : Extensible
{
    [ProtoMember(1)] public int stellarId;
}

[ProtoContract]
public sealed class S2CLDAddFlag : Extensible
{
    [ProtoMember(1)] public int stellarId;
}

/// <summary>
/// Targets left unset aren't sent: ids of 0 and a null toPos are skipped. With fleetEntityId 7 and
/// eleEntityId 12, only fields 1 and 3 are written, and the reader finds 0 or null in the others.
/// </summary>
[ProtoContract]
public sealed class C2SLDMoveFleet : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public DungeonPos? toPos;
    [ProtoMember(3)] public int eleEntityId;
    [ProtoMember(4)] public int traceEntityId;
    [ProtoMember(5)] public int toStellarId;
}

[ProtoContract]
public sealed class S2CLDMoveFleet : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public DungeonMoveTask? task;
    /// <summary>
    /// Field 3 here, but field 4 in S2CLegionGvgMoveFleet, where 3 is a BigMapMoveTask. Neither
    /// reply can be read with the other's type.
    /// </summary>
    [ProtoMember(3)] public List<int> dropResEntityIds = [];
}

[ProtoContract]
public sealed class C2SLDUploadResources : Extensible
{
    /// <summary>
    /// IsRequired makes protobuf-net write the field even when it is 0. Id 0 is then sent as the
    /// two bytes 08 00 instead of being dropped.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int fleetEntityId;
    [ProtoMember(2)] public int resEntityId;
}

[ProtoContract] public sealed class S2CLDUploadResources : Extensible;

[ProtoContract]
public sealed class C2SLDCancelUploadResources : Extensible
{
    /// <summary>
    /// Not required, unlike in C2SLDUploadResources: a 0 is not sent, and the reader gets 0 from
    /// the field's default.
    /// </summary>
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public int resEntityId;
}

[ProtoContract] public sealed class S2CLDCancelUploadResources : Extensible;

[ProtoContract]
public sealed class S2CLDFightBegin : Extensible
{
    [ProtoMember(1)] public int entityId1;
    [ProtoMember(2)] public int entityId2;
    [ProtoMember(3)] public int startTime;
}

/// <summary>
/// Has no entity ids of its own, unlike S2CLDFightBegin. Both fields can be null, so check them
/// before use.
/// </summary>
[ProtoContract]
public sealed class S2CLDFightEnd : Extensible
{
    [ProtoMember(1)] public string? logId;
    [ProtoMember(2)] public FightShowInfo? showInfo;
}

[ProtoContract]
public sealed class C2SLDViewOtherRole : Extensible
{
    [ProtoMember(1)] public int stellarId;
    [ProtoMember(2)] public int fleetEntityId;
}

[ProtoContract]
public sealed class S2CLDViewOtherRole : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public int roleIcon;
    [ProtoMember(3)] public string? roleName;
    /// <summary>
    /// 64 bits wide, while the entity and stellar ids are int. Don't narrow it when storing it.
    /// </summary>
    [ProtoMember(4)] public long roleId;
    [ProtoMember(5)] public string? sortRoleId;
    /// <summary>
    /// Field 6 is the long legionId in S2CLegionGvgViewOther, so the numbers from here on are
    /// shifted by one: npcDefineId is 9 here and 10 there.
    /// </summary>
    [ProtoMember(6)] public LegionLogo? legionLogo;
    [ProtoMember(7)] public string? legionName;
    [ProtoMember(8)] public bool ableAddFriend;
    [ProtoMember(9)] public int npcDefineId;
    [ProtoMember(10)] public List<DungeonSpaceShipView> ships = [];
    [ProtoMember(11)] public int power;
    [ProtoMember(12)] public int frameId;
}

[ProtoContract]
public sealed class C2SLDLeaveFleet : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
}

[ProtoContract] public sealed class S2CLDLeaveFleet : Extensible;

/// <summary>
/// Both lists belong to the stellar in stellarId, so compare it with the inner map at hand before
/// applying them.
/// </summary>
[ProtoContract]
public sealed class S2CLDDungeonUpdate : Extensible
{
    [ProtoMember(1)] public int stellarId;
    [ProtoMember(2)] public List<UpdateFleets> fleets = [];
    [ProtoMember(3)] public List<UpdateMapElements> mapElements = [];
}

/// <summary>
/// The two flags travel together. To change one, send the current value of the other as well,
/// because a flag left at false reads as off.
/// </summary>
[ProtoContract]
public sealed class C2SLDSetAutoOption : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public bool autoUpload;
    [ProtoMember(3)] public bool autoBack;
}

[ProtoContract]
public sealed class S2CLDSetAutoOption : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public bool autoUpload;
    [ProtoMember(3)] public bool autoBack;
}

[ProtoContract]
public sealed class C2SLDGetResourcesList : Extensible
{
    [ProtoMember(1)] public int stellarId;
    [ProtoMember(2)] public int eleEntityId;
}

[ProtoContract]
public sealed class S2CLDGetResourcesList : Extensible
{
    [ProtoMember(1)] public int stellarId;
    [ProtoMember(2)] public int eleEntityId;
    [ProtoMember(3)] public List<DungeonResource> resourceList = [];
}

[ProtoContract]
public sealed class C2SLDJumpOut : Extensible
{
    /// <summary>
    /// Leaving this unset and setting it to false both send an empty message.
    /// </summary>
    [ProtoMember(1)] public bool bigMap;
}

[ProtoContract] public sealed class S2CLDJumpOut : Extensible;

[ProtoContract]
public sealed class C2SLDSetBornStellar : Extensible
{
    [ProtoMember(1)] public int stellarId;
}

[ProtoContract]
public sealed class S2CLDSetBornStellar : Extensible
{
    [ProtoMember(1)] public int stellarId;
}

[ProtoContract]
public sealed class C2SLDRemoveFlag : Extensible
{
    [ProtoMember(1)] public int stellarId;
}

[ProtoContract]
public sealed class S2CLDRemoveFlag : Extensible
{
    [ProtoMember(1)] public int stellarId;
}

[ProtoContract]
public sealed class C2SLDDispatchFleet : Extensible
{
    /// <summary>
    /// Index 0 isn't written; the reader gets it back as the default. The server therefore can't
    /// tell index 0 from a request without an index.
    /// </summary>
    [ProtoMember(1)] public int fleetIndex;
}

[ProtoContract]
public sealed class S2CLDDispatchFleet : Extensible
{
    [ProtoMember(1)] public List<DungeonFleetSlot> slots = [];
}

[ProtoContract]
public sealed class C2SLDMoveFromPassGate : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public int passGateEntityId;
}

[ProtoContract]
public sealed class S2CLDMoveFromPassGate : Extensible
{
    /// <summary>
    /// The same task type as in S2CLDBigMapMoveFleet, so a move through a gate can be shown by the
    /// same code as a move along a path.
    /// </summary>
    [ProtoMember(1)] public BigMapMoveTask? task;
}

[ProtoContract] public sealed class C2SLDGetLegionBag : Extensible;

[ProtoContract]
public sealed class S2CLDGetLegionBag : Extensible
{
    /// <summary>
    /// S2CLegionGvgGetLegionBag uses this element type too, so a change to it affects both maps.
    /// </summary>
    [ProtoMember(1)] public List<LegionGveReward> rewards = [];
    [ProtoMember(2)] public int legionMoney;
}

[ProtoContract]
public sealed class S2CLDDungeonOver : Extensible
{
    [ProtoMember(1)] public int beginTimestamp;
    [ProtoMember(2)] public int endTimeStamp;
    [ProtoMember(3)] public bool isParticipate;
}

[ProtoContract] public sealed class C2SLDCheckSettle : Extensible;

[ProtoContract]
public sealed class S2CLDCheckSettle : Extensible
{
    /// <summary>
    /// Wraps the message that also exists on its own, so one routine can handle both ways of
    /// learning that the dungeon is over. Null when the reply holds none.
    /// </summary>
    [ProtoMember(1)] public S2CLDDungeonOver? settleInfo;
}

[ProtoContract] public sealed class C2SLDSettle : Extensible;

/// <summary>
/// Awards are split into five lists by source; a total has to be merged from them. The last list
/// has number 11 because it must not reuse or shift the numbers of the fields before it.
/// </summary>
[ProtoContract]
public sealed class S2CLDSettle : Extensible
{
    [ProtoMember(1)] public List<AwardItem> bossKillRewards = [];
    [ProtoMember(2)] public List<AwardItem> legionRewards = [];
    [ProtoMember(3)] public List<AwardItem> personalRankRewards = [];
    [ProtoMember(4)] public List<AwardItem> legionRankRewards = [];
    [ProtoMember(5)] public int legionMoney;
    [ProtoMember(6)] public int devote;
    [ProtoMember(7)] public int legionDevote;
    [ProtoMember(8)] public int rank;
    [ProtoMember(9)] public int beginTimestamp;
    [ProtoMember(10)] public int endTimeStamp;
    [ProtoMember(11)] public List<AwardItem> taskRewards = [];
}

[ProtoContract] public sealed class C2SLDGetBaseInfo : Extensible;

[ProtoContract]
public sealed class S2CLDGetBaseInfo : Extensible
{
    [ProtoMember(1)] public bool open;
}

[ProtoContract]
public sealed class S2CLDUpdateRewards : Extensible
{
    [ProtoMember(1)] public int devote;
}

[ProtoContract]
public sealed class S2CLDFloatRewards : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public List<AwardItem> awards = [];
    [ProtoMember(3)] public int devote;
    [ProtoMember(4)] public int legionMoney;
}

/// <summary>
/// Has the same single field as S2CLDSetBornStellar but no request of its own, so it can arrive
/// without this client having asked for a change.
/// </summary>
[ProtoContract]
public sealed class S2CLDChangeBornStellar : Extensible
{
    [ProtoMember(1)] public int stellarId;
}

[ProtoContract]
public sealed class C2SLDChallengeFortress : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    /// <summary>
    /// One request type covers both cases. The default false isn't written, so a request that
    /// doesn't stop carries just the fleet id.
    /// </summary>
    [ProtoMember(2)] public bool stop;
}

[ProtoContract] public sealed class S2CLDChallengeFortress : Extensible;

[ProtoContract]
public sealed class C2SLDFortressReward : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int stellarId;
}

[ProtoContract]
public sealed class S2CLDFortressReward : Extensible
{
    [ProtoMember(1)] public List<AwardItem> awards = [];
    /// <summary>
    /// Tells which stellar the awards belong to; being required, it is written for id 0 too.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public int stellarId;
}

[ProtoContract]
public sealed class S2CLDFortressOccupyUpdate : Extensible
{
    /// <summary>
    /// The only field: if it weren't required, id 0 would produce a message of no bytes.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int stellarId;
}
