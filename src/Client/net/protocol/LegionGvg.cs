/*
 * Data classes that protobuf-net serializes for the map on which legions meet, played in the
 * stages of LGStage. S2CLegionGvgEnter delivers the galaxy, the stage with its times and the fleet
 * slots, and S2CLegionGvgInnerMapInfo the inside of one stellar; S2CLegionGvgUpdateBigMap and
 * S2CLegionGvgUpdateStellar then carry changes to these two levels. Each C2S type has an S2C
 * partner with the same ending, which in several cases is empty and so only acknowledges the
 * request. Many layouts equal those of the LD messages in this namespace, but some numbers differ,
 * so compare them before sharing code.
 */
using ProtoBuf;

namespace PB;

// Legion map against other legions (GvG), in two stages.

public enum LGStage { ONE = 1, TWO = 2 }

[ProtoContract]
public sealed class S2CLegionGvgStart : Extensible
{
    /// <summary>
    /// LGStage has no member for 0, so a message without this field leaves a value that is neither
    /// ONE nor TWO. Code that branches on the stage has to allow for it.
    /// </summary>
    [ProtoMember(1)] public LGStage stage;
    /// <summary>
    /// An int is too small for milliseconds since 1970, the unit of serverTime in S2CLogin, so
    /// don't compare the two directly.
    /// </summary>
    [ProtoMember(2)] public int startTime;
    [ProtoMember(3)] public int endTime;
}

[ProtoContract] public sealed class C2SLegionGvgEnter : Extensible;

[ProtoContract]
public sealed class S2CLegionGvgEnter : Extensible
{
    [ProtoMember(1)] public GalaxyMap? map;
    /// <summary>
    /// The stage and its times are the same three values as in S2CLegionGvgGetInfo, which supplies
    /// them without the map, but under other field numbers.
    /// </summary>
    [ProtoMember(2)] public LGStage stage;
    [ProtoMember(3)] public int startTime;
    [ProtoMember(4)] public int endTime;
    [ProtoMember(5)] public int bornStellarId;
    /// <summary>Ids of the entry gates. Fleets arrive at the first one.</summary>
    [ProtoMember(6)] public List<int> birthGateId = [];
    [ProtoMember(7)] public List<DungeonFleetSlot> slots = [];
}

[ProtoContract] public sealed class C2SLegionGvgExit : Extensible;
[ProtoContract] public sealed class S2CLegionGvgExit : Extensible;

/// <summary>
/// Carries two lists that can be filled independently; an empty one adds no bytes and means no
/// entries of that kind in this message.
/// </summary>
[ProtoContract]
public sealed class S2CLegionGvgUpdateBigMap : Extensible
{
    [ProtoMember(1)] public List<UpdateStellers> stellars = [];
    [ProtoMember(2)] public List<UpdateFleets> fleets = [];
}

[ProtoContract]
public sealed class C2SLegionGvgInnerMapInfo : Extensible
{
    [ProtoMember(1)] public int stellarId;
}

[ProtoContract]
public sealed class S2CLegionGvgInnerMapInfo : Extensible
{
    [ProtoMember(1)] public int stellarId;
    [ProtoMember(2)] public DungeonMap? map;
    /// <summary>
    /// A single id, although S2CLegionGvgEnter has a list under the same name.
    /// </summary>
    [ProtoMember(3)] public int birthGateId;
    [ProtoMember(4)] public List<DungeonFleet> fleets = [];
    [ProtoMember(5)] public List<DungeonFleetSlot> slots = [];
}

[ProtoContract] public sealed class C2SLegionGvgGetRankInfo : Extensible;

[ProtoContract]
public sealed class S2CLegionGvgGetRankInfo : Extensible
{
    [ProtoMember(1)] public List<PersonalDevoteRankItem> rankItems = [];
    [ProtoMember(2)] public int donate;
    [ProtoMember(3)] public int startTime;
    [ProtoMember(4)] public int endTime;
}

[ProtoContract] public sealed class C2SLegionGvgSettle : Extensible;

[ProtoContract]
public sealed class S2CLegionGvgSettle : Extensible
{
    [ProtoMember(1)] public List<AwardItem> bossKillRewards = [];
    [ProtoMember(2)] public List<AwardItem> legionRewards = [];
    [ProtoMember(3)] public List<AwardItem> personalRankRewards = [];
    [ProtoMember(4)] public List<AwardItem> legionRankRewards = [];
    [ProtoMember(5)] public int legionMoney;
    [ProtoMember(6)] public int devote;
    [ProtoMember(7)] public int legionDevote;
    /// <summary>
    /// 0 is also what the reader sees when the field is missing, so it can't be told from a reply
    /// without a rank.
    /// </summary>
    [ProtoMember(8)] public int rank;
    [ProtoMember(9)] public int beginTimestamp;
    [ProtoMember(10)] public int endTimeStamp;
    [ProtoMember(11)] public List<AwardItem> taskRewards = [];
}

[ProtoContract]
public sealed class S2CLegionGvgEnd : Extensible
{
    /// <summary>
    /// Like S2CLegionGvgStart, an end names its stage, so the two can be matched by this value.
    /// </summary>
    [ProtoMember(1)] public LGStage stage;
}

[ProtoContract] public sealed class C2SLegionGvgGetLegionBag : Extensible;

[ProtoContract]
public sealed class S2CLegionGvgGetLegionBag : Extensible
{
    [ProtoMember(1)] public List<LegionGveReward> rewards = [];
    [ProtoMember(2)] public int legionMoney;
}

[ProtoContract]
public sealed class C2SLegionGvgDispatchFleet : Extensible
{
    [ProtoMember(1)] public int fleetIndex;
}

[ProtoContract]
public sealed class S2CLegionGvgDispatchFleet : Extensible
{
    [ProtoMember(1)] public List<DungeonFleetSlot> slots = [];
}

[ProtoContract]
public sealed class C2SLegionGvgLeaveFleet : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
}

[ProtoContract] public sealed class S2CLegionGvgLeaveFleet : Extensible;

[ProtoContract]
public sealed class S2CLegionGvgUpdateStellar : Extensible
{
    [ProtoMember(1)] public int stellarId;
    /// <summary>
    /// The entry types are those of S2CLDDungeonUpdate, with the same numbers, so changing
    /// UpdateFleets or UpdateMapElements affects both maps.
    /// </summary>
    [ProtoMember(2)] public List<UpdateFleets> fleets = [];
    [ProtoMember(3)] public List<UpdateMapElements> mapElements = [];
}

[ProtoContract]
public sealed class C2SLegionGvgBigMapMoveFleet : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public int toStellarId;
    [ProtoMember(3)] public bool continueMove;
    [ProtoMember(4)] public List<int> pathList = [];
    /// <summary>
    /// Also a request in its own right. Nested here, it repeats the fleet id, so fill in both
    /// fleetEntityId fields when using it.
    /// </summary>
    [ProtoMember(5)] public C2SLegionGvgMoveFleet? innerMove;
}

[ProtoContract]
public sealed class S2CLegionGvgBigMapMoveFleet : Extensible
{
    [ProtoMember(1)] public BigMapMoveTask? task;
}

[ProtoContract]
public sealed class C2SLegionGvgMoveFleet : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public DungeonPos? toPos;
    [ProtoMember(3)] public int eleEntityId;
    [ProtoMember(4)] public int traceEntityId;
    /// <summary>
    /// Same number and type as toStellarId in C2SLDMoveFleet. Only the C# name differs, so equal
    /// values give equal bytes.
    /// </summary>
    [ProtoMember(5)] public int stellarId;
}

[ProtoContract]
public sealed class S2CLegionGvgMoveFleet : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    /// <summary>
    /// The inner and outer tasks are separate nullable fields, and the type allows either, both or
    /// neither. Test each for null by itself instead of inferring one from the other.
    /// </summary>
    [ProtoMember(2)] public DungeonMoveTask? innerTask;
    [ProtoMember(3)] public BigMapMoveTask? outerTask;
    [ProtoMember(4)] public List<int> dropResEntityIds = [];
}

[ProtoContract]
public sealed class C2SLegionGvgLade : Extensible
{
    /// <summary>
    /// Written even when 0, whereas resEntityId is skipped at 0: a request with both at 0 still has
    /// field 1 but not field 2.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int fleetEntityId;
    [ProtoMember(2)] public int resEntityId;
}

[ProtoContract] public sealed class S2CLegionGvgLade : Extensible;

[ProtoContract]
public sealed class C2SLegionGvgCancelLade : Extensible
{
    /// <summary>
    /// Without IsRequired a 0 is left out here, which the reader can't tell from an unset id.
    /// </summary>
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public int resEntityId;
}

[ProtoContract] public sealed class S2CLegionGvgCancelLade : Extensible;

[ProtoContract]
public sealed class S2CLegionGvgFightBegin : Extensible
{
    /// <summary>
    /// Fields 1 and 2 give the two sides their roles, while S2CLDFightBegin just numbers them. Both
    /// are ints, so swapping them would reverse the roles without any error.
    /// </summary>
    [ProtoMember(1)] public int attackerId;
    [ProtoMember(2)] public int targetId;
    [ProtoMember(3)] public int startTime;
}

[ProtoContract]
public sealed class S2CLegionGvgFightEnd : Extensible
{
    [ProtoMember(1)] public string? logId;
    [ProtoMember(2)] public FightShowInfo? showInfo;
}

[ProtoContract]
public sealed class C2SLegionGvgViewOther : Extensible
{
    [ProtoMember(1)] public int stellarId;
    [ProtoMember(2)] public int fleetEntityId;
}

[ProtoContract]
public sealed class S2CLegionGvgViewOther : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public int roleIcon;
    [ProtoMember(3)] public string? roleName;
    [ProtoMember(4)] public long roleId;
    [ProtoMember(5)] public string? sortRoleId;
    /// <summary>
    /// Takes number 6, which is the logo in S2CLDViewOtherRole, and so moves the fields after it up
    /// by one.
    /// </summary>
    [ProtoMember(6)] public long legionId;
    [ProtoMember(7)] public LegionLogo? legionLogo;
    [ProtoMember(8)] public string? legionName;
    [ProtoMember(9)] public bool ableAddFriend;
    [ProtoMember(10)] public int npcDefineId;
    [ProtoMember(11)] public List<DungeonSpaceShipView> ships = [];
    /// <summary>
    /// Number 12 is frameId in S2CLDViewOtherRole. Both are ints, so reading one message as the
    /// other would yield a wrong number here, not a failure on this field.
    /// </summary>
    [ProtoMember(12)] public int power;
}

[ProtoContract]
public sealed class C2SLegionGvgSetAutoOption : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public bool autoUpload;
    [ProtoMember(3)] public bool autoBack;
}

/// <summary>
/// Returns both flags with the fleet id, so the receiver can set its state from the reply instead
/// of keeping the request.
/// </summary>
[ProtoContract]
public sealed class S2CLegionGvgSetAutoOption : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public bool autoUpload;
    [ProtoMember(3)] public bool autoBack;
}

[ProtoContract]
public sealed class C2SLegionGvgGetResourcesList : Extensible
{
    [ProtoMember(1)] public int stellarId;
    [ProtoMember(2)] public int eleEntityId;
}

[ProtoContract]
public sealed class S2CLegionGvgGetResourcesList : Extensible
{
    /// <summary>
    /// The two ids say which element of which stellar the list describes; they matter most when the
    /// list is empty and nothing else identifies it.
    /// </summary>
    [ProtoMember(1)] public int stellarId;
    [ProtoMember(2)] public int eleEntityId;
    [ProtoMember(3)] public List<DungeonResource> resourceList = [];
}

[ProtoContract]
public sealed class C2SLegionGvgSetBornStellar : Extensible
{
    [ProtoMember(1)] public int stellarId;
}

[ProtoContract]
public sealed class S2CLegionGvgSetBornStellar : Extensible
{
    [ProtoMember(1)] public int stellarId;
}

[ProtoContract]
public sealed class S2CLegionGvgUpdatePlayerInfo : Extensible
{
    [ProtoMember(1)] public int devote;
}

[ProtoContract]
public sealed class S2CLegionGvgFloatRewards : Extensible
{
    /// <summary>
    /// Ties the awards to one fleet. S2CLegionGvgUpdatePlayerInfo also has a devote value but no
    /// fleet.
    /// </summary>
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public List<AwardItem> awards = [];
    [ProtoMember(3)] public int devote;
    [ProtoMember(4)] public int legionMoney;
}

[ProtoContract] public sealed class C2SLegionGvgGetFortressInfo : Extensible;
/// <summary>
/// Empty, so it brings no fortress data itself; the type with DungeonFortress entries is
/// S2CLegionGvgUpdateFortress.
/// </summary>
[ProtoContract] public sealed class S2CLegionGvgGetFortressInfo : Extensible;

[ProtoContract]
public sealed class C2SLegionGvgChallengeFortress : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    [ProtoMember(2)] public bool stop;
}

[ProtoContract]
public sealed class S2CLegionGvgChallengeFortress : Extensible
{
    [ProtoMember(1)] public int fleetEntityId;
    /// <summary>
    /// Repeats the flag of the request, so the reply alone shows which of the two cases it answers.
    /// S2CLDChallengeFortress has no fields and leaves that to the sender's memory.
    /// </summary>
    [ProtoMember(2)] public bool stop;
}

[ProtoContract]
public sealed class C2SLegionGvgSetFortressDefenders : Extensible
{
    /// <summary>
    /// A list despite its singular name. The message doesn't pair its entries with those of
    /// defenders, and the two lists may differ in length.
    /// </summary>
    [ProtoMember(1)] public List<int> stellarId = [];
    [ProtoMember(2)] public List<Defender> defenders = [];
}

[ProtoContract] public sealed class S2CLegionGvgSetFortressDefenders : Extensible;

[ProtoContract]
public sealed class S2CLegionGvgUpdateFortress : Extensible
{
    [ProtoMember(1)] public List<DungeonFortress> fortressList = [];
}

[ProtoContract] public sealed class C2SLegionGvgGetInfo : Extensible;

[ProtoContract]
public sealed class S2CLegionGvgGetInfo : Extensible
{
    /// <summary>
    /// These three fields have the same numbers and types as in S2CLegionGvgStart, so a client can
    /// ask for what that message announces.
    /// </summary>
    [ProtoMember(1)] public LGStage stage;
    [ProtoMember(2)] public int startTime;
    [ProtoMember(3)] public int endTime;
}

[ProtoContract]
public sealed class C2SLegionGvgStellarExit : Extensible
{
    /// <summary>
    /// False is the default and isn't written, so a request that keeps the big map open is an empty
    /// message.
    /// </summary>
    [ProtoMember(1)] public bool exitBigMap;
}

[ProtoContract] public sealed class S2CLegionGvgStellarExit : Extensible;
