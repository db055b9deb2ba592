/*
 * Declares the messages for legions and the rows they share, such as LegionBase, LegionMember and
 * ManufactureInfo. Many C2S requests pair with an S2C reply of the same suffix, while types such
 * as S2CLegionMemberUpdate and S2CLegionRefreshData have no request of that name and bring
 * changes. LegionDetails is the broad state, delivered by S2CLegionGetInfo and by the create,
 * apply and enlist replies; smaller messages repeat some of its fields with newer values. The
 * null! initialisers only quiet the compiler: such a field is null until code or the deserializer
 * sets it.
 */
using ProtoBuf;

namespace PB;

// Legions, the guilds of players: search, membership, ranks, donations, sponsors, buildings, manufacturing, warehouse,
// log and milestones.

public enum LegionJoinMode { LJM_Apply = 1, LJM_Free = 2 }
/// <summary>
/// The numbers grow as the rank falls, so an ascending sort puts LP_Commander (101) before
/// LP_Member (104), and "at least deputy" means a value of 102 or less.
/// </summary>
public enum LegionPost { LP_Commander = 101, LP_Deputy = 102, LP_Elite = 103, LP_Member = 104 }
/// <summary>
/// BuildData.buildStatus is an int, so code that compares it with these values needs a cast.
/// </summary>
public enum LegionBuild { LB_Normal = 0, LB_Building = 1, LB_Uplevel = 2 }
public enum LegionManager { LM_War = 1, LM_Industrial = 2, LM_Support = 3, LM_Manufacture = 4 }
public enum LegionManufactureType { LMT_Spaceship = 1, LMT_Device = 2, LMT_Item = 3 }
/// <summary>
/// LMS_Normal is 0, the value a ManufactureInfo has when its status field is absent from the bytes,
/// so this member must keep the number 0.
/// </summary>
public enum LegionManufactureStatus { LMS_Normal = 0, LMS_Working = 1, LMS_Finish = 2, LMS_Disabled = 3 }
public enum LegionEnlistType { LET_Recurit_Join = 1, LET_Common_Join = 2 }
/// <summary>
/// UPDATE is 0 and is therefore left off the wire in LegionMember: a row without field 11 decodes
/// as UPDATE, while DEL (1) and ADD (2) are written out.
/// </summary>
public enum LegionMemberUpdateType { UPDATE = 0, DEL = 1, ADD = 2 }

[ProtoContract]
public sealed class LegionMember : Extensible
{
    /// <summary>
    /// The @ only lets the C# keyword serve as a name; the field is called base to reflection and
    /// is matched by number 1 on the wire.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public SimplePlayer @base = null!;
    [ProtoMember(2, IsRequired = true)] public int post;
    [ProtoMember(3, IsRequired = true)] public int weekPoint;
    [ProtoMember(4, IsRequired = true)] public int totalPoint;
    /// <summary>
    /// Number 5 is skipped. Renumbering to close the gap would make the two ends read each other's
    /// fields wrongly, since the number is what identifies a field.
    /// </summary>
    [ProtoMember(6, IsRequired = true)] public int joinTime;
    [ProtoMember(7)] public int department;
    [ProtoMember(8)] public List<Tuple> buildAttr = [];
    [ProtoMember(9, IsRequired = true)] public int departmentManager;
    [ProtoMember(10)] public int departmentIndex;
    /// <summary>
    /// Tells the receiver what to do with the row, so it matters in S2CLegionMemberUpdate, where
    /// additions, changes and removals share one list.
    /// </summary>
    [ProtoMember(11)] public LegionMemberUpdateType updateType;
}

[ProtoContract]
public sealed class LegionSponsorInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long sponsorId;
    /// <summary>
    /// Number 2 is skipped, so the numbers run one ahead of the position in the class from here on;
    /// a new field should take an unused number at the end.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public int defineId;
    [ProtoMember(4, IsRequired = true)] public int schedule;
    [ProtoMember(5, IsRequired = true)] public int expires;
    [ProtoMember(6, IsRequired = true)] public SimplePlayer @base = null!;
    [ProtoMember(7)] public int status;
    [ProtoMember(8)] public int createTime;
    [ProtoMember(9, IsRequired = true)] public int legionPost;
}

/// <summary>Summary of a legion, shown on a map for the galaxies it holds.</summary>
[ProtoContract]
public sealed class LegionIntro : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long id;
    [ProtoMember(2, IsRequired = true)] public string name = null!;
    [ProtoMember(3, IsRequired = true)] public LegionLogo logo = null!;
    /// <summary>
    /// The first three fields match LegionBase, but level is number 4 here and 5 there. Bytes of
    /// this type can't be read as a LegionBase, because its number 4 is the notice string and a
    /// varint would arrive instead.
    /// </summary>
    [ProtoMember(4, IsRequired = true)] public int level;
}

[ProtoContract]
public sealed class LegionBase : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long id;
    [ProtoMember(2, IsRequired = true)] public string name = null!;
    [ProtoMember(3, IsRequired = true)] public LegionLogo logo = null!;
    [ProtoMember(4, IsRequired = true)] public string notice = null!;
    [ProtoMember(5, IsRequired = true)] public int level;
    /// <summary>
    /// An int, as is LegionDetails.joinMode, while C2SLegionSetApply uses the LegionJoinMode enum;
    /// code that moves the setting between them has to cast.
    /// </summary>
    [ProtoMember(6, IsRequired = true)] public int joinType;
    [ProtoMember(7, IsRequired = true)] public int joinLevel;
    [ProtoMember(8, IsRequired = true)] public int memberLimit;
    [ProtoMember(9, IsRequired = true)] public int memberCount;
    [ProtoMember(10, IsRequired = true)] public int createTime;
}

[ProtoContract]
public sealed class LegionDetails : Extensible
{
    [ProtoMember(1, IsRequired = true)] public LegionBase @base = null!;
    [ProtoMember(2, IsRequired = true)] public int todayExp;
    [ProtoMember(3, IsRequired = true)] public int todayDonate;
    [ProtoMember(4, IsRequired = true)] public int exp;
    [ProtoMember(5, IsRequired = true)] public int donate;
    [ProtoMember(6)] public List<long> gaveSponsorId = [];
    [ProtoMember(7, IsRequired = true)] public int todayDonateTimes;
    /// <summary>
    /// Optional, so 0 is not sent; a legion without this value and one with an explicit 0 look the
    /// same to the reader.
    /// </summary>
    [ProtoMember(8)] public int disbandEndTime;
    [ProtoMember(9)] public int todayPublishSponsor;
    [ProtoMember(10)] public int joinMode;
    [ProtoMember(11)] public int limitLevel;
    [ProtoMember(12)] public int point;
    [ProtoMember(13)] public int todaySendMailTimes;
}

[ProtoContract]
public sealed class PlayerApplyInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public SimplePlayer applicant = null!;
    [ProtoMember(2, IsRequired = true)] public int applyTime;
    [ProtoMember(3, IsRequired = true)] public int status;
}

[ProtoContract]
public sealed class RecruitRecord : Extensible
{
    [ProtoMember(1, IsRequired = true)] public SimplePlayer beRecruitPlayer = null!;
    [ProtoMember(2, IsRequired = true)] public int beRecruitTime;
}

[ProtoContract]
public sealed class PurchaseGoodsData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int goodsId;
    [ProtoMember(2, IsRequired = true)] public int buyTime;
    /// <summary>
    /// An int next to the two times and not a bool, so it can't be used as a condition without a
    /// comparison.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public int expired;
    [ProtoMember(4, IsRequired = true)] public int nextCanBuyTime;
    [ProtoMember(5)] public int num;
}

[ProtoContract]
public sealed class BuildData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2, IsRequired = true)] public int level;
    /// <summary>
    /// A float takes four fixed bytes on the wire. Changing it to double or int changes the wire
    /// type and breaks decoding at an end that still has float.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public float addPercent;
    [ProtoMember(4, IsRequired = true)] public int buildStatus;
    [ProtoMember(5, IsRequired = true)] public int time;
    /// <summary>
    /// Player ids as long, the same type as the role ids elsewhere, so a client can look for its
    /// own id here to see whether it has already helped.
    /// </summary>
    [ProtoMember(6)] public List<long> speedUpPlayers = [];
}

[ProtoContract]
public sealed class ModuleBuildData : Extensible
{
    /// <summary>
    /// Groups the buildings and the members of one department; the same int key appears in
    /// LegionMember.department and in the requests that add members or set a manager.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int department;
    [ProtoMember(2)] public List<LegionMember> member = [];
    [ProtoMember(3)] public List<BuildData> buildData = [];
}

[ProtoContract]
public sealed class ManufactureInfo : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int formulaId;
    [ProtoMember(3)] public int startTime;
    [ProtoMember(4)] public int speedUpTime;
    /// <summary>
    /// A long, while startTime and speedUpTime are int, so sums and comparisons with them are done
    /// in long and storing a result back in an int needs a cast.
    /// </summary>
    [ProtoMember(5)] public long endTime;
    [ProtoMember(6)] public LegionManufactureStatus status;
    [ProtoMember(7)] public List<long> speedUpPlayers = [];
    [ProtoMember(8)] public int completeNum;
    /// <summary>
    /// Three separate counts: completeNum for what is finished, gatherNum for what is collected,
    /// num for the order. With 10 ordered, 6 complete and 4 gathered, completeNum - gatherNum
    /// leaves 2 to collect.
    /// </summary>
    [ProtoMember(9)] public int gatherNum;
    [ProtoMember(10)] public int num;
}

[ProtoContract]
public sealed class LegionLog : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long id;
    [ProtoMember(2, IsRequired = true)] public int type;
    [ProtoMember(3, IsRequired = true)] public string content = null!;
    [ProtoMember(4, IsRequired = true)] public int createTime;
}

[ProtoContract]
public sealed class LegionMilestoneTask : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2, IsRequired = true)] public EntryState state;
    [ProtoMember(3, IsRequired = true)] public int schedule;
}

[ProtoContract]
public sealed class LegionMilestoneTakeInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    /// <summary>
    /// The row stores its own legionId and post, so a reward taken under another legion or rank can
    /// be told from one taken under the present ones.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public long legionId;
    [ProtoMember(3, IsRequired = true)] public int post;
}

[ProtoContract]
public sealed class C2SLegionGetList : Extensible
{
    [ProtoMember(1)] public int curPage;
    /// <summary>
    /// Null leaves the field out, which gives a plain page request; a name turns the same message
    /// into a search.
    /// </summary>
    [ProtoMember(2)] public string? legionName;
}

[ProtoContract]
public sealed class S2CLegionGetList : Extensible
{
    [ProtoMember(1)] public List<LegionBase> legionBase = [];
    /// <summary>
    /// Ids of legions already applied to, kept beside the rows because LegionBase has no such flag;
    /// the client has to match them against LegionBase.id.
    /// </summary>
    [ProtoMember(2)] public List<long> appliedLegionId = [];
    /// <summary>
    /// Written even when 0, as is totalPage, so an empty result still states its paging values.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public int curPage;
    [ProtoMember(4, IsRequired = true)] public int totalPage;
}

[ProtoContract]
public sealed class C2SLegionCreate : Extensible
{
    [ProtoMember(1, IsRequired = true)] public string name = null!;
    [ProtoMember(2, IsRequired = true)] public LegionLogo logo = null!;
    [ProtoMember(3, IsRequired = true)] public string notice = null!;
}

[ProtoContract]
public sealed class S2CLegionCreate : Extensible
{
    [ProtoMember(1)] public LegionDetails? legionDetails;
}

[ProtoContract] public sealed class C2SLegionDisband : Extensible;

[ProtoContract]
public sealed class S2CLegionDisband : Extensible
{
    /// <summary>
    /// Repeats LegionDetails.disbandEndTime, so the reply's value has to be copied there for the
    /// cached details to stay current.
    /// </summary>
    [ProtoMember(1)] public int disbandEndTime;
}

[ProtoContract] public sealed class C2SLegionCancelDisband : Extensible;
/// <summary>
/// Carries no data, so the receiver has to clear its stored disbandEndTime itself when this
/// arrives.
/// </summary>
[ProtoContract] public sealed class S2CLegionCancelDisband : Extensible;
[ProtoContract] public sealed class C2SLegionSecede : Extensible;
[ProtoContract] public sealed class S2CLegionSecede : Extensible;
[ProtoContract] public sealed class C2SLegionGetInfo : Extensible;

[ProtoContract]
public sealed class S2CLegionGetInfo : Extensible
{
    [ProtoMember(1)] public LegionDetails? legionDetails;
}

[ProtoContract] public sealed class C2SLegionGetMemberList : Extensible;

[ProtoContract]
public sealed class S2CLegionGetMemberList : Extensible
{
    [ProtoMember(1)] public List<LegionMember> member = [];
}

[ProtoContract]
public sealed class C2SLegionEditInfo : Extensible
{
    /// <summary>
    /// The three fields are nullable and a null is not sent, so one can be edited alone: with just
    /// notice set, the message holds field 3 and nothing else.
    /// </summary>
    [ProtoMember(1)] public string? name;
    [ProtoMember(2)] public LegionLogo? logo;
    [ProtoMember(3)] public string? notice;
}

[ProtoContract]
public sealed class S2CLegionEditInfo : Extensible
{
    [ProtoMember(1)] public string? name;
    [ProtoMember(2)] public LegionLogo? logo;
    [ProtoMember(3)] public string? notice;
}

[ProtoContract]
public sealed class C2SLegionSetApply : Extensible
{
    [ProtoMember(1)] public LegionJoinMode joinMode;
    [ProtoMember(2)] public int limitLevel;
}

[ProtoContract]
public sealed class S2CLegionSetApply : Extensible
{
    [ProtoMember(1)] public LegionJoinMode joinMode;
    /// <summary>
    /// Sits at LegionDetails number 11 but is number 2 here, so the reply's values must be copied
    /// by field and the bytes can't be merged into LegionDetails.
    /// </summary>
    [ProtoMember(2)] public int limitLevel;
}

[ProtoContract]
public sealed class C2SLegionApply : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long legionId;
}

[ProtoContract]
public sealed class S2CLegionApply : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long legionId;
    /// <summary>
    /// Null when the reply brings no legion data, so the presence of details, and not the required
    /// legionId, tells whether there is a legion state to load.
    /// </summary>
    [ProtoMember(2)] public LegionDetails? legionDetails;
}

[ProtoContract]
public sealed class S2CLegionBeApply : Extensible
{
    [ProtoMember(1)] public List<PlayerApplyInfo> playerApplyInfo = [];
}

[ProtoContract] public sealed class C2SLegionGetApplyList : Extensible;

[ProtoContract]
public sealed class S2CLegionGetApplyList : Extensible
{
    [ProtoMember(1)] public List<PlayerApplyInfo> playerApplyInfo = [];
}

[ProtoContract]
public sealed class C2SLegionApproveApply : Extensible
{
    [ProtoMember(1)] public List<long> applicantId = [];
}

[ProtoContract]
public sealed class S2CLegionApproveApply : Extensible
{
    [ProtoMember(1)] public List<long> applicantId = [];
    /// <summary>
    /// Separate from applicantId and possibly shorter: with applicants 1, 2 and 3 handled and 1 and
    /// 3 passed, all three leave the queue but two become members.
    /// </summary>
    [ProtoMember(2)] public List<long> passApplicationId = [];
}

[ProtoContract]
public sealed class S2CLegionBeApproveApply : Extensible
{
    /// <summary>
    /// Required here, unlike in S2CLegionApply, because the accepted player needs the legion's data
    /// to start from.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public LegionDetails legionDetails = null!;
}

[ProtoContract]
public sealed class C2SLegionRejectApply : Extensible
{
    [ProtoMember(1)] public List<long> applicantId = [];
}

[ProtoContract]
public sealed class S2CLegionRejectApply : Extensible
{
    [ProtoMember(1)] public List<long> applicantId = [];
}

[ProtoContract]
public sealed class C2SLegionSearchPlayer : Extensible
{
    [ProtoMember(1, IsRequired = true)] public string keyword = null!;
}

[ProtoContract]
public sealed class S2CLegionSearchPlayer : Extensible
{
    [ProtoMember(1)] public List<SimplePlayer> player = [];
}

[ProtoContract] public sealed class C2SLegionRefreshSearch : Extensible;

[ProtoContract]
public sealed class S2CLegionRefreshSearch : Extensible
{
    [ProtoMember(1)] public List<SimplePlayer> player = [];
}

[ProtoContract]
public sealed class C2SLegionRecruit : Extensible
{
    /// <summary>
    /// Not required, so an unset id of 0 is not sent at all, whereas C2SLegionKickOut always writes
    /// its roleId.
    /// </summary>
    [ProtoMember(1)] public long roleId;
}

[ProtoContract]
public sealed class S2CLegionRecruit : Extensible
{
    [ProtoMember(1)] public RecruitRecord? recruitRecord;
}

[ProtoContract]
public sealed class C2SLegionEnlist : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long legionId;
    /// <summary>
    /// An int beside the LegionEnlistType enum, so a sender casts: LET_Recurit_Join goes out as 1
    /// and LET_Common_Join as 2.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public int type;
}

[ProtoContract]
public sealed class S2CLegionEnlist : Extensible
{
    [ProtoMember(1, IsRequired = true)] public LegionDetails legionDetails = null!;
}

[ProtoContract]
public sealed class C2SLegionKickOut : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long roleId;
}

[ProtoContract]
public sealed class S2CLegionKickOut : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long roleId;
}

[ProtoContract] public sealed class C2SLegionBeKickOut : Extensible;

[ProtoContract]
public sealed class S2CLegionBeKickOut : Extensible
{
    /// <summary>
    /// Required, so a "no" is written as an explicit false and the reply to C2SLegionBeKickOut is
    /// not an empty message.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public bool beKickOut;
    [ProtoMember(2)] public string? legionName;
    /// <summary>
    /// Marks a message sent unasked, since the same type also answers a request; false is left out
    /// and is what the reader assumes.
    /// </summary>
    [ProtoMember(3)] public bool push;
}

[ProtoContract]
public sealed class C2SLegionAdjustPost : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long roleId;
    /// <summary>
    /// A LegionPost number sent as int, for example 102 to make a member LP_Deputy; the reply
    /// repeats both fields so the client can update the right row.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public int postId;
}

[ProtoContract]
public sealed class S2CLegionAdjustPost : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long roleId;
    [ProtoMember(2, IsRequired = true)] public int postId;
}

[ProtoContract]
public sealed class S2CLegionBeAdjustPost : Extensible
{
    /// <summary>
    /// Holds no roleId because the receiver is the player whose post changed.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int postId;
}

public enum LegionDonateType { LDT_Gold = 1, LDT_Credit = 2 }

[ProtoContract]
public sealed class C2SLegionDonate : Extensible
{
    [ProtoMember(1, IsRequired = true)] public LegionDonateType type;
}

[ProtoContract]
public sealed class S2CLegionDonate : Extensible
{
    [ProtoMember(1, IsRequired = true)] public LegionDonateType type;
    [ProtoMember(2, IsRequired = true)] public int todayDonate;
    [ProtoMember(3, IsRequired = true)] public int donate;
    [ProtoMember(4, IsRequired = true)] public int todayExp;
    [ProtoMember(5, IsRequired = true)] public int exp;
    [ProtoMember(6, IsRequired = true)] public int level;
    [ProtoMember(7, IsRequired = true)] public int myWeekPoint;
    [ProtoMember(8, IsRequired = true)] public int myTotalPoint;
    [ProtoMember(9, IsRequired = true)] public int todayDonateTimes;
}

[ProtoContract]
public sealed class SponsorSendRecord : Extensible
{
    /// <summary>
    /// Identifies one gift, while sponsorId identifies the request it was given to; several records
    /// can therefore share a sponsorId.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public long recordId;
    [ProtoMember(2, IsRequired = true)] public long sponsorId;
    [ProtoMember(3, IsRequired = true)] public int defineId;
    [ProtoMember(4, IsRequired = true)] public int time;
    [ProtoMember(5)] public int legionPost;
    [ProtoMember(6)] public int status;
    /// <summary>
    /// Can be null, so code that needs the giver's identity should use the required senderId and
    /// treat this as display data.
    /// </summary>
    [ProtoMember(7)] public SimplePlayer? player;
    [ProtoMember(8)] public int schedule;
    [ProtoMember(9, IsRequired = true)] public long senderId;
}

[ProtoContract] public sealed class C2SLegionGetSponsorList : Extensible;

[ProtoContract]
public sealed class S2CLegionGetSponsorList : Extensible
{
    [ProtoMember(1)] public List<LegionSponsorInfo> sponsorInfo = [];
    /// <summary>
    /// Gifts received by this player, delivered along with the open requests, so a client can show
    /// them without first asking for C2SLegionViewSponsorGet.
    /// </summary>
    [ProtoMember(2)] public List<SponsorSendRecord> newSendToMe = [];
}

[ProtoContract]
public sealed class C2SLegionPublishSponsor : Extensible
{
    /// <summary>
    /// Only the definition is chosen here; the sponsorId that later calls need comes back in
    /// S2CLegionPublishSponsor.sponsorInfo.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int defineId;
}

[ProtoContract]
public sealed class S2CLegionPublishSponsor : Extensible
{
    [ProtoMember(1, IsRequired = true)] public LegionSponsorInfo sponsorInfo = null!;
    /// <summary>
    /// Entries to drop from the local list when the new one goes in; handling sponsorInfo alone
    /// would leave these on display.
    /// </summary>
    [ProtoMember(2)] public List<long> delSponsorIds = [];
}

[ProtoContract]
public sealed class C2SLegionSendSponsor : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long sponsorId;
    [ProtoMember(2, IsRequired = true)] public int defineId;
}

[ProtoContract]
public sealed class S2CLegionSendSponsor : Extensible
{
    /// <summary>
    /// The complete row after the gift, so the client replaces the entry with this sponsorId and
    /// need not work out the new schedule.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public LegionSponsorInfo sponsor = null!;
}

[ProtoContract] public sealed class C2SLegionViewSponsorGet : Extensible;

[ProtoContract]
public sealed class S2CLegionViewSponsorGet : Extensible
{
    [ProtoMember(1)] public List<SponsorSendRecord> sendRecord = [];
}

[ProtoContract] public sealed class C2SLegionViewSponsorSend : Extensible;

[ProtoContract]
public sealed class S2CLegionViewSponsorSend : Extensible
{
    [ProtoMember(1)] public List<SponsorSendRecord> sendRecord = [];
}

[ProtoContract]
public sealed class C2SLegionTxhForSponsor : Extensible
{
    /// <summary>
    /// Takes the recordId of a SponsorSendRecord and not its sponsorId; both are long, so the
    /// compiler won't catch a mix-up.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public long recordId;
}

[ProtoContract]
public sealed class S2CLegionTxhForSponsor : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long recordId;
}

[ProtoContract]
public sealed class C2SLegionSendMail : Extensible
{
    [ProtoMember(1, IsRequired = true)] public string title = null!;
    [ProtoMember(2, IsRequired = true)] public string content = null!;
}

[ProtoContract]
public sealed class S2CLegionSendMail : Extensible
{
    /// <summary>
    /// A count to store in LegionDetails.todaySendMailTimes, not an increment: a reply of 2
    /// replaces a stored 1.
    /// </summary>
    [ProtoMember(1)] public int todaySendMailTimes;
}

[ProtoContract] public sealed class C2SLegionGetRecruitRecord : Extensible;

[ProtoContract]
public sealed class S2CLegionGetRecruitRecord : Extensible
{
    [ProtoMember(1)] public List<RecruitRecord> recruitRecord = [];
}

[ProtoContract]
public sealed class C2SLegionCancelRecruit : Extensible
{
    /// <summary>
    /// The player's role id serves as the key, because RecruitRecord has no id of its own.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public long beCancelRoleId;
}

[ProtoContract]
public sealed class S2CLegionCancelRecruit : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long beCancelRoleId;
}

[ProtoContract] public sealed class C2SLegionPurchaseList : Extensible;

[ProtoContract]
public sealed class S2CLegionPurchaseList : Extensible
{
    [ProtoMember(1)] public List<PurchaseGoodsData> data = [];
}

[ProtoContract]
public sealed class C2SLegionPurchaseBuy : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int goodsId;
    /// <summary>
    /// Optional, so 0 is dropped and the receiver can't tell it from a request in which num was
    /// never set.
    /// </summary>
    [ProtoMember(2)] public int num;
}

[ProtoContract]
public sealed class S2CLegionPurchaseBuy : Extensible
{
    /// <summary>
    /// May be null, so the client should replace its PurchaseGoodsData row only when one is
    /// present.
    /// </summary>
    [ProtoMember(1)] public PurchaseGoodsData? data;
}

[ProtoContract]
public sealed class S2CLegionRefreshData : Extensible
{
    /// <summary>
    /// The fields are optional and non-nullable: a todayExp of 0 is omitted and decodes as 0, so
    /// the receiver can't tell "now zero" from "not sent".
    /// </summary>
    [ProtoMember(1)] public int donate;
    [ProtoMember(2)] public int level;
    [ProtoMember(3)] public int exp;
    [ProtoMember(4)] public int todayExp;
}

[ProtoContract] public sealed class C2SLegionBuildList : Extensible;

[ProtoContract]
public sealed class S2CLegionBuildList : Extensible
{
    [ProtoMember(1)] public List<ModuleBuildData> moduleBuildData = [];
}

[ProtoContract]
public sealed class C2SLegionBuildUnlock : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
}

[ProtoContract] public sealed class S2CLegionBuildUnlock : Extensible;

[ProtoContract]
public sealed class C2SLegionBuildUplevel : Extensible
{
    /// <summary>
    /// Names the building by BuildData.id, and a changed level or status reaches the client as a
    /// BuildData row, as in S2CLegionBuildDataUpdate.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int id;
}

[ProtoContract]
public sealed class C2SLegionBuildAddMember : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int department;
    [ProtoMember(2)] public List<long> memberRoleIds = [];
}

[ProtoContract]
public sealed class S2CLegionBuildAddMember : Extensible
{
    /// <summary>
    /// Returns whole LegionMember rows, although the request sent ids, so the new department and
    /// buildAttr values can be stored directly.
    /// </summary>
    [ProtoMember(1)] public List<LegionMember> member = [];
    [ProtoMember(2, IsRequired = true)] public int department;
}

[ProtoContract]
public sealed class S2CLegionBuildDataUpdate : Extensible
{
    [ProtoMember(1)] public List<BuildData> buildData = [];
}

[ProtoContract]
public sealed class C2SLegionBuildSetManager : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int department;
    /// <summary>
    /// One id despite the plural name; C2SLegionBuildAddMember has the list under the same name.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public long memberRoleIds;
}

[ProtoContract]
public sealed class S2CLegionBuildSetManager : Extensible
{
    [ProtoMember(1)] public LegionMember? member;
    [ProtoMember(2, IsRequired = true)] public int department;
}

[ProtoContract] public sealed class C2SLegionManufactureInfo : Extensible;

[ProtoContract]
public sealed class S2CLegionManufactureInfo : Extensible
{
    [ProtoMember(1)] public List<ManufactureInfo> manufactureInfo = [];
}

[ProtoContract]
public sealed class S2CLegionManufactureUpdate : Extensible
{
    /// <summary>
    /// The same shape as S2CLegionManufactureInfo, so equal lists give equal bytes, and the message
    /// kind has to be known from outside the payload.
    /// </summary>
    [ProtoMember(1)] public List<ManufactureInfo> manufactureInfo = [];
}

[ProtoContract]
public sealed class C2SLegionManufactureStart : Extensible
{
    /// <summary>
    /// The id of the production slot as in ManufactureInfo.id, not the recipe, which is formulaId;
    /// both are int and easy to swap.
    /// </summary>
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int formulaId;
    [ProtoMember(3)] public int num;
}

[ProtoContract] public sealed class S2CLegionManufactureStart : Extensible;

[ProtoContract]
public sealed class C2SLegionManufactureSpeedUp : Extensible
{
    [ProtoMember(1)] public int id;
}

[ProtoContract]
public sealed class S2CLegionManufactureSpeedUp : Extensible
{
    /// <summary>
    /// Not required, so a 0 arrives as an empty message, while S2CLegionBuildSpeedUp writes its
    /// result even when 0.
    /// </summary>
    [ProtoMember(1)] public int result;
}

[ProtoContract]
public sealed class C2SLegionTaskPublish : Extensible
{
    [ProtoMember(1)] public List<int> taskIds = [];
}

[ProtoContract]
public sealed class S2CLegionTaskPublish : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int result;
}

[ProtoContract]
public sealed class C2SLegionBuildSpeedUp : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
}

[ProtoContract]
public sealed class S2CLegionBuildSpeedUp : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int result;
    [ProtoMember(2)] public List<AwardItem> award = [];
}

[ProtoContract]
public sealed class C2SLegionManufactureCancel : Extensible
{
    [ProtoMember(1)] public int id;
}

[ProtoContract]
public sealed class C2SLegionManufactureModify : Extensible
{
    [ProtoMember(1)] public int id;
    /// <summary>
    /// The new total for the order and so the counterpart of ManufactureInfo.num, which a later row
    /// brings back.
    /// </summary>
    [ProtoMember(2)] public int num;
}

[ProtoContract]
public sealed class C2SLegionManufactureReward : Extensible
{
    [ProtoMember(1)] public int id;
}

[ProtoContract]
public sealed class S2CLegionManufactureReward : Extensible
{
    [ProtoMember(1)] public List<AwardItem> award = [];
}

[ProtoContract]
public sealed class C2SLegionUpdateLogo : Extensible
{
    /// <summary>
    /// Sends the parts as plain ints with a costType, while create and edit send a finished
    /// LegionLogo; the reply returns the LegionLogo to store.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int pattern;
    [ProtoMember(2, IsRequired = true)] public int background;
    [ProtoMember(3, IsRequired = true)] public int border;
    [ProtoMember(4, IsRequired = true)] public int costType;
}

[ProtoContract]
public sealed class S2CLegionUpdateLogo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public LegionLogo logo = null!;
}

[ProtoContract]
public sealed class S2CLegionUpdateItems : Extensible
{
    [ProtoMember(1)] public List<WarehouseInfo> warehouse = [];
    /// <summary>
    /// Items are number 2 here, as devices and ships are in the two messages below, so the three
    /// can't be read as one another or as S2CLegionWarehouseInfo, where devices are 3 and ships 4.
    /// </summary>
    [ProtoMember(2)] public List<Item> item = [];
}

[ProtoContract]
public sealed class S2CLegionUpdateDevice : Extensible
{
    [ProtoMember(1)] public List<WarehouseInfo> warehouse = [];
    [ProtoMember(2)] public List<Device> device = [];
}

[ProtoContract]
public sealed class S2CLegionUpdateSpaceship : Extensible
{
    [ProtoMember(1)] public List<WarehouseInfo> warehouse = [];
    [ProtoMember(2)] public List<Spaceship> spaceship = [];
}

[ProtoContract] public sealed class C2SLegionWarehouseInfo : Extensible;

[ProtoContract]
public sealed class S2CLegionWarehouseInfo : Extensible
{
    /// <summary>
    /// The warehouse entries come with the contents in three typed lists, so an empty legion store
    /// decodes to empty lists that can be looped over without checks.
    /// </summary>
    [ProtoMember(1)] public List<WarehouseInfo> warehouse = [];
    [ProtoMember(2)] public List<Item> item = [];
    [ProtoMember(3)] public List<Device> device = [];
    [ProtoMember(4)] public List<Spaceship> spaceship = [];
}

[ProtoContract] public sealed class C2SLegionLog : Extensible;

[ProtoContract]
public sealed class S2CLegionLog : Extensible
{
    [ProtoMember(1)] public List<LegionLog> legionLogs = [];
}

[ProtoContract] public sealed class C2SLegionSponsorInfo : Extensible;

[ProtoContract]
public sealed class S2CLegionSponsorInfo : Extensible
{
    /// <summary>
    /// Refreshes LegionDetails.todayPublishSponsor alone; being required, a count of 0 is written
    /// and clearly resets it.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int todayPublishSponsor;
}

[ProtoContract] public sealed class C2SLegionDonateInfo : Extensible;

[ProtoContract]
public sealed class S2CLegionDonateInfo : Extensible
{
    /// <summary>
    /// A shorter set than S2CLegionDonate with other numbers: todayExp is 2 here and 4 there, so
    /// the two types can't share a decoder.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int todayDonate;
    [ProtoMember(2, IsRequired = true)] public int todayExp;
    [ProtoMember(3, IsRequired = true)] public int myWeekPoint;
    [ProtoMember(4, IsRequired = true)] public int todayDonateTimes;
}

[ProtoContract]
public sealed class S2CLegionMemberUpdate : Extensible
{
    /// <summary>
    /// Read updateType before merging a row: DEL removes the member, ADD inserts, and the default
    /// UPDATE replaces.
    /// </summary>
    [ProtoMember(1)] public List<LegionMember> member = [];
}

[ProtoContract] public sealed class C2SLegionStage : Extensible;

[ProtoContract]
public sealed class S2CLegionStage : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2, IsRequired = true)] public int beginValue;
    [ProtoMember(3, IsRequired = true)] public int boxNum;
}

[ProtoContract]
public sealed class C2SLegionStageTakeReward : Extensible
{
    [ProtoMember(1)] public List<int> rewardId = [];
}

[ProtoContract]
public sealed class S2CLegionStageTakeReward : Extensible
{
    [ProtoMember(1)] public List<AwardItem> award = [];
    /// <summary>
    /// Lists the rewards this reply covers, so the client can mark those as taken instead of
    /// assuming that the whole request succeeded.
    /// </summary>
    [ProtoMember(2)] public List<int> rewardId = [];
}

[ProtoContract] public sealed class C2SLegionAttr : Extensible;

[ProtoContract]
public sealed class S2CLegionAttr : Extensible
{
    [ProtoMember(1)] public List<Attribute> attr = [];
}

[ProtoContract]
public sealed class S2CLegionAttrUpdate : Extensible
{
    /// <summary>
    /// Identical in layout to S2CLegionAttr, which answers a request; this one has no request of
    /// its name.
    /// </summary>
    [ProtoMember(1)] public List<Attribute> attr = [];
}

[ProtoContract]
public sealed class S2CLegionFirstRewardUpdate : Extensible
{
    [ProtoMember(1)] public List<AwardItem> award = [];
}

[ProtoContract] public sealed class C2SLegionSign : Extensible;
[ProtoContract] public sealed class S2CLegionSign : Extensible;
[ProtoContract] public sealed class C2SLegionWelfareInfo : Extensible;

[ProtoContract]
public sealed class S2CLegionWelfareInfo : Extensible
{
    [ProtoMember(1)] public List<int> rewardId = [];
}

[ProtoContract]
public sealed class S2CLegionWeekPointUpdate : Extensible
{
    /// <summary>
    /// A value to store and not a gain to add, so receiving the same message twice does no harm.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int point;
}

[ProtoContract]
public sealed class S2CLegionSponsorUpdate : Extensible
{
    /// <summary>
    /// Holds ids alone, so it can remove requests from the client's list but never add or change
    /// one.
    /// </summary>
    [ProtoMember(1)] public List<long> delSponsorId = [];
}

[ProtoContract] public sealed class C2SLegionMilestoneList : Extensible;

[ProtoContract]
public sealed class S2CLegionMilestoneList : Extensible
{
    [ProtoMember(1)] public List<LegionMilestoneTask> task = [];
    /// <summary>
    /// Kept apart from the tasks: progress is in LegionMilestoneTask and the claims are here, so a
    /// client needs both lists to show what can still be taken.
    /// </summary>
    [ProtoMember(2)] public List<LegionMilestoneTakeInfo> takeInfo = [];
}

[ProtoContract]
public sealed class S2CLegionMilestoneListUpdate : Extensible
{
    /// <summary>
    /// Carries progress without takeInfo, so the claims from S2CLegionMilestoneList must be kept
    /// when this is applied.
    /// </summary>
    [ProtoMember(1)] public List<LegionMilestoneTask> task = [];
}

[ProtoContract]
public sealed class C2SLegionMilestoneTakeReward : Extensible
{
    [ProtoMember(1)] public List<int> taskId = [];
}

[ProtoContract]
public sealed class S2CLegionMilestoneTakeReward : Extensible
{
    /// <summary>
    /// Returns the claim rows to add to the stored list along with the goods, since the request had
    /// nothing but task ids.
    /// </summary>
    [ProtoMember(1)] public List<LegionMilestoneTakeInfo> takeInfo = [];
    [ProtoMember(2)] public List<AwardItem> award = [];
}

[ProtoContract]
public sealed class C2SLegionGetBaseInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long legionId;
}

[ProtoContract]
public sealed class S2CLegionGetBaseInfo : Extensible
{
    /// <summary>
    /// Gives the public summary without the donation and sponsor figures of LegionDetails, which
    /// makes it fit for showing a legion the player is not in.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public LegionBase @base = null!;
}
