/*
 * Defines the messages for reading and changing a player's profile, and for the smaller services
 * around it: tips, tutorial records, warehouse space, likes and saved client data. A C2S class is
 * a request and the S2C class of the same name its reply; S2C classes without such a partner, such
 * as S2CRoleUpdate, carry state on their own. Records such as ViewInfo, LeaveWordInfo and TipInfo
 * are shared by several messages. Tags and types form the wire format, and field names also end up
 * in the generated schemas, so scripts that use those depend on both.
 */
using ProtoBuf;

namespace PB;

// The player's profile: name, appearance, tutorial progress, guest book, likes, and what other players see.

public enum GuideCheckType
{
    /// <summary>
    /// The schema generators copy these numbers as they stand. GCT_LastStep is set apart at 99, so
    /// values from 7 up can be added without renumbering it.
    /// </summary>
    GCT_None = 0, GCT_Colonize = 1, GCT_FightEnd = 2, GCT_Building = 3, GCT_IndustrialProduct = 4, GCT_FleetJoin = 5,
    GCT_DragSetupDevice = 6, GCT_LastStep = 99,
}

/// <summary>
/// No name has the value 0, so a default UnlockHeadType matches none of them. A schema has no 0 to
/// move to the front either, and proto2 then takes the first listed value for a missing member.
/// </summary>
public enum UnlockHeadType { UHT_Role_level = 1, UHT_BuidId_level = 2, UHT_CaptainId_level = 3 }

[ProtoContract]
public sealed class ViewPos : Extensible
{
    /// <summary>
    /// Required, so position 0 is written, as bytes 08 00. If it were optional, protobuf-net would
    /// drop the 0 and other proto2 readers would see a missing member.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int index;
    [ProtoMember(2, IsRequired = true)] public long targetId;
}

[ProtoContract]
public sealed class ViewInfo : Extensible
{
    /// <summary>
    /// Ships and captains have separate lists, so the same index can occur in both. Each entry
    /// pairs a position with the long id of what is shown there.
    /// </summary>
    [ProtoMember(1)] public List<ViewPos> spaceship = [];
    [ProtoMember(2)] public List<ViewPos> captain = [];
}

[ProtoContract]
public sealed class RoleInfo : Extensible
{
    /// <summary>
    /// Ids are long and appear as int64 in the schemas. Narrowing one to int would lose any value
    /// above 2,147,483,647.
    /// </summary>
    [ProtoMember(1)] public long accountId;
    [ProtoMember(2)] public long roleId;
    [ProtoMember(3)] public string? shortId;
    [ProtoMember(4)] public string? roleName;
    [ProtoMember(5)] public int iconId;
    [ProtoMember(6)] public int frameId;
    [ProtoMember(7)] public int level;
    [ProtoMember(8)] public long exp;
    [ProtoMember(9)] public long legionId;
    [ProtoMember(10)] public string? legionName;
    [ProtoMember(11)] public string? signature;
    [ProtoMember(12)] public int usedFleet;
    [ProtoMember(13)] public int lwpt;
    /// <summary>
    /// S2CRoleUpdateAttrs carries the same element type under tag 1, so code that handles
    /// attributes can serve both messages.
    /// </summary>
    [ProtoMember(14)] public List<Attribute> attrs = [];
    /// <summary>
    /// Null when the sender left it out, so check it before use. In C2SSetViewInfo and
    /// S2CSetViewInfo the same record is required.
    /// </summary>
    [ProtoMember(15)] public ViewInfo? viewInfo;
    /// <summary>
    /// From tag 16 on, a field key takes two bytes instead of one: 16 * 8 + 0 = 128 no longer fits
    /// in seven bits and becomes 80 01.
    /// </summary>
    [ProtoMember(16)] public int chapter;
    [ProtoMember(17)] public int arenaMaxScore;
    [ProtoMember(18)] public bool isJoinArena;
    [ProtoMember(19)] public bool joinLegionReward;
    [ProtoMember(20)] public List<int> passedChapter = [];
    [ProtoMember(21)] public bool firstRename;
    [ProtoMember(22)] public int rechargeTotal;
}

[ProtoContract]
public sealed class NoviceGuideInfo : Extensible
{
    [ProtoMember(1)] public int step;
    [ProtoMember(2)] public bool startWithGalaxy;
    [ProtoMember(3)] public List<int> teachingId = [];
}

[ProtoContract]
public sealed class RoleHeadData : Extensible
{
    [ProtoMember(1)] public int excelId;
    [ProtoMember(2)] public int startTime;
    [ProtoMember(3)] public int endTime;
    /// <summary>
    /// A plain int, so the schema shows "required int32 type = 4" and doesn't list the possible
    /// values.
    /// </summary>
    [ProtoMember(4, IsRequired = true)] public int type;
}

[ProtoContract]
public sealed class S2CRoleUpdateAttrs : Extensible
{
    [ProtoMember(1)] public List<Attribute> attrs = [];
}

[ProtoContract]
public sealed class C2SNoviceGuideRecord : Extensible
{
    /// <summary>
    /// Optional, so step 0 isn't written and can't be told from a step that was never set.
    /// </summary>
    [ProtoMember(1)] public int step;
}

[ProtoContract]
public sealed class S2CNoviceGuideRecord : Extensible
{
    [ProtoMember(1)] public int step;
}

[ProtoContract]
public sealed class C2SRoleRename : Extensible
{
    [ProtoMember(1)] public string? name;
}

[ProtoContract]
public sealed class S2CRoleRename : Extensible
{
    [ProtoMember(1)] public string? name;
}

[ProtoContract]
public sealed class C2SRoleSignature : Extensible
{
    [ProtoMember(1)] public string? signature;
}

[ProtoContract]
public sealed class S2CRoleSignature : Extensible
{
    [ProtoMember(1)] public string? signature;
}

[ProtoContract]
public sealed class C2SRoleSetFrame : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int frameId;
}

[ProtoContract]
public sealed class S2CRoleSetFrame : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int frameId;
}

[ProtoContract]
public sealed class C2SRoleSetIcon : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int iconId;
}

[ProtoContract]
public sealed class S2CRoleSetIcon : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int iconId;
}

[ProtoContract]
public sealed class LeaveWordInfo : Extensible
{
    /// <summary>
    /// This id is what the delete messages list, as longs; writerId belongs to the author and
    /// doesn't identify the entry.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public long id;
    [ProtoMember(2, IsRequired = true)] public long writerId;
    [ProtoMember(3, IsRequired = true)] public string writerName = null!;
    [ProtoMember(4, IsRequired = true)] public string msg = null!;
    [ProtoMember(5, IsRequired = true)] public int time;
}

[ProtoContract] public sealed class C2SRoleGetLeaveWords : Extensible;

[ProtoContract]
public sealed class S2CRoleGetLeaveWords : Extensible
{
    [ProtoMember(1)] public List<LeaveWordInfo> leaveWord = [];
}

[ProtoContract]
public sealed class C2SRoleAddLeaveWord : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long targetId;
    [ProtoMember(2, IsRequired = true)] public string msg = null!;
}

[ProtoContract]
public sealed class S2CRoleAddLeaveWord : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long targetId;
    /// <summary>
    /// Can be null even though targetId is required, so a receiver must check it before adding the
    /// entry to a list.
    /// </summary>
    [ProtoMember(2)] public LeaveWordInfo? leaveWordInfo;
}

[ProtoContract]
public sealed class S2CRoleBeLeaveWord : Extensible
{
    /// <summary>
    /// Has the same layout as S2CRoleGetLeaveWords, a list under tag 1, but no request of the same
    /// name.
    /// </summary>
    [ProtoMember(1)] public List<LeaveWordInfo> leaveWord = [];
}

[ProtoContract]
public sealed class C2SRoleDelLeaveWord : Extensible
{
    /// <summary>
    /// A list, so one request can name several entries. The reply has the same shape and returns
    /// ids, not the entries themselves.
    /// </summary>
    [ProtoMember(1)] public List<long> id = [];
}

[ProtoContract]
public sealed class S2CRoleDelLeaveWord : Extensible
{
    [ProtoMember(1)] public List<long> id = [];
}

public enum LeaveWordPermType { LWPT_All = 0, LWPT_Friend = 1, LWPT_Forbid = 2 }

[ProtoContract]
public sealed class C2SSetLeaveWordPerm : Extensible
{
    /// <summary>
    /// Required because LWPT_All is 0: as an optional member it would be dropped, and the choice
    /// would look like no choice at all.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public LeaveWordPermType type;
}

[ProtoContract]
public sealed class S2CSetLeaveWordPerm : Extensible
{
    [ProtoMember(1, IsRequired = true)] public LeaveWordPermType type;
}

[ProtoContract]
public sealed class C2SSetViewInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public ViewInfo viewInfo = null!;
}

[ProtoContract]
public sealed class S2CSetViewInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public ViewInfo viewInfo = null!;
}

[ProtoContract]
public sealed class ViewSpaceship : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int index;
    [ProtoMember(2, IsRequired = true)] public Spaceship spaceship = null!;
    /// <summary>
    /// The devices travel beside the ship, not inside this Spaceship member, so code showing
    /// another player's ship must read both. The list is empty when none were sent.
    /// </summary>
    [ProtoMember(3)] public List<Device> device = [];
}

[ProtoContract]
public sealed class ViewCaptain : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int index;
    [ProtoMember(2, IsRequired = true)] public Captain captain = null!;
}

[ProtoContract]
public sealed class C2SRoleViewOther : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long roleId;
}

[ProtoContract]
public sealed class S2CRoleViewOther : Extensible
{
    /// <summary>
    /// The @ only lets C# use a keyword as a name. Reflection returns "base", so the schema line is
    /// "required SimplePlayer base = 1".
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public SimplePlayer @base = null!;
    [ProtoMember(2)] public List<ViewSpaceship> spaceship = [];
    [ProtoMember(3)] public List<ViewCaptain> captain = [];
    [ProtoMember(4)] public List<LeaveWordInfo> leaveWord = [];
}

[ProtoContract]
public sealed class ConditionData : Extensible
{
    /// <summary>
    /// All members here are lists, so an object without entries serializes to zero bytes.
    /// </summary>
    [ProtoMember(1)] public List<int> doneTaskId = [];
    [ProtoMember(2)] public List<int> doneEventId = [];
    [ProtoMember(3)] public List<int> doneMissionId = [];
    [ProtoMember(4)] public List<GalaxyTarget> galaxyTarget = [];
    [ProtoMember(5)] public List<FogInfo> fogInfo = [];
    [ProtoMember(6)] public List<BuildingInfo> building = [];
}

[ProtoContract]
public sealed class S2CRoleUpdate : Extensible
{
    /// <summary>
    /// Optional numbers arrive as 0 both when they are 0 and when they were left out, so 0 alone
    /// doesn't prove a change.
    /// </summary>
    [ProtoMember(1)] public int level;
    [ProtoMember(2)] public long exp;
    [ProtoMember(3)] public int chapter;
    [ProtoMember(4)] public int goldExchangeCount;
    /// <summary>
    /// Must be set before sending, even with nothing to report: an empty ConditionData is still
    /// written, as bytes 2A 00, whereas null is left out.
    /// </summary>
    [ProtoMember(5, IsRequired = true)] public ConditionData condition = null!;
}

[ProtoContract]
public sealed class C2SAddWarehouseCapacity : Extensible
{
    /// <summary>
    /// Required, so the enum value is written even if its number is 0.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public WarehouseType type;
    [ProtoMember(2, IsRequired = true)] public int addNum;
}

[ProtoContract]
public sealed class S2CAddWarehouseCapacity : Extensible
{
    [ProtoMember(1)] public List<WarehouseInfo> info = [];
}

[ProtoContract] public sealed class C2SRoleHeadFrameList : Extensible;
/// <summary>
/// Holds no data. The list of RoleHeadData travels in S2CRoleHeadFrameResult, so a receiver can't
/// take the frames from this reply.
/// </summary>
[ProtoContract] public sealed class S2CRoleHeadFrameList : Extensible;

[ProtoContract]
public sealed class S2CRoleHeadFrameResult : Extensible
{
    [ProtoMember(1)] public List<RoleHeadData> datas = [];
}

[ProtoContract]
public sealed class TipInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2, IsRequired = true)] public int folio;
    [ProtoMember(3)] public int expiredTime;
    /// <summary>
    /// An int, not a bool, and distinct from the member of the same name in C2STipRecord, which has
    /// tag 2 and applies to the message, not to one tip.
    /// </summary>
    [ProtoMember(4)] public int takeRewards;
}

[ProtoContract]
public sealed class C2STipRecord : Extensible
{
    [ProtoMember(1)] public List<TipInfo> tip = [];
    [ProtoMember(2)] public int takeRewards;
}

[ProtoContract]
public sealed class S2CTipRecord : Extensible
{
    [ProtoMember(1)] public List<TipInfo> tip = [];
    /// <summary>
    /// Empty when no awards came with the reply, so it can be looped over without a null check.
    /// </summary>
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class C2STeachingRecord : Extensible
{
    [ProtoMember(1)] public List<int> teachingId = [];
}

[ProtoContract]
public sealed class S2CTeachingRecord : Extensible
{
    [ProtoMember(1)] public List<int> teachingId = [];
}

[ProtoContract] public sealed class C2STipList : Extensible;

[ProtoContract]
public sealed class S2CTipList : Extensible
{
    [ProtoMember(1)] public List<TipInfo> info = [];
}

[ProtoContract]
public sealed class S2CPassChapterUpdate : Extensible
{
    [ProtoMember(1)] public List<int> chapterId = [];
}

[ProtoContract] public sealed class C2SGetSpeedUpTime : Extensible;

[ProtoContract]
public sealed class S2CGetSpeedUpTime : Extensible
{
    [ProtoMember(1)] public List<Tuple2> data = [];
}

[ProtoContract]
public sealed class C2SLike : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long roleId;
}

[ProtoContract]
public sealed class S2CLike : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long roleId;
}

[ProtoContract] public sealed class C2SLikeInfo : Extensible;

[ProtoContract]
public sealed class S2CLikeInfo : Extensible
{
    /// <summary>
    /// Sent apart from roleIds, and nothing here ties the two together, so don't derive one from
    /// the other. Being required, a count of 0 is written too.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int likeNum;
    [ProtoMember(2)] public List<long> roleIds = [];
}

/// <summary>Reports that the application went to the background or returned.</summary>
[ProtoContract]
public sealed class C2SSwitchFB : Extensible
{
    /// <summary>0 = background, 1 = foreground.</summary>
    [ProtoMember(1, IsRequired = true)] public int state;
}

[ProtoContract] public sealed class S2CSwitchFB : Extensible;

[ProtoContract]
public sealed class C2SCloseGiftWindow : Extensible
{
    [ProtoMember(1)] public int productId;
    [ProtoMember(2)] public int showTime;
}

[ProtoContract]
public sealed class S2CCloseGiftWindow : Extensible
{
    [ProtoMember(1)] public int productId;
}

[ProtoContract]
public sealed class C2STipSearch : Extensible
{
    /// <summary>
    /// Starts as null despite its non-nullable type, so set it before sending; the null! only
    /// silences the compiler.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public string text = null!;
}

[ProtoContract]
public sealed class S2CTipSearch : Extensible
{
    [ProtoMember(1)] public List<TipInfo> info = [];
}

/// <summary>JSON data that the scripts save on the server.</summary>
[ProtoContract]
public sealed class C2SClientRecord : Extensible
{
    /// <summary>
    /// To protobuf this is just a string: it isn't parsed or checked here, so malformed JSON only
    /// shows up where it is read.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public string jsonData = null!;
}

[ProtoContract]
public sealed class S2CClientRecord : Extensible
{
    [ProtoMember(1, IsRequired = true)] public string jsonData = null!;
}

[ProtoContract] public sealed class C2SBanData : Extensible;

[ProtoContract]
public sealed class S2CBanData : Extensible
{
    /// <summary>
    /// Can still be null after reading, because protobuf-net doesn't enforce required members on
    /// input.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public BanData data = null!;
}
