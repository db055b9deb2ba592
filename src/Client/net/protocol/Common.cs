/*
 * Defines the enums and small records that the feature messages build on, together with the
 * messages that keep the connection going. SimplePlayer, AwardItem, WarehouseInfo, Attribute and
 * the Tuple classes are nested in other messages, so renumbering a field here breaks the reading
 * of every message that contains it. A request can be answered by S2CResult, whose cmd names the
 * request and whose type tells how to show the text. Heartbeats bring the server's clock, and
 * C2SPushReply lists the push messages that have arrived. The classes hold data only; protobuf-net
 * reads and writes their public fields.
 */
using ProtoBuf;

namespace PB;

// Messages shared by all features: small data classes, heartbeat, request results, acknowledgement of push messages, and
// closing of a KCP channel.

public enum Netsp
{
    CMCC_2G = 0, CDMA_2G = 1, CUCC_2G = 2, CMCC_3G = 3, CDMA_3G = 4, CUCC_3G = 5, CMCC_4G = 6, CDMA_4G = 7, CUCC_4G = 8,
    WIFI = 9,
}

public enum OsType { PC = 0, IOS = 1, Android = 2, Winphone = 3, BlackBerry = 4, Kjava = 5, Windows = 6, IosBreak = 7 }
public enum RegWay { APP = 0, WEB = 1, WAP = 2 }
public enum RegType { REGISTER = 0, VISITOR = 1, TRANSFER = 2 }
public enum CreateType { MANUAL = 0, AUTO = 1 }

public enum BagType
{
    BT_UNKNOWN = 0, BT_ITEM = 1, BT_DEVICE = 2, BT_SPACESHIP = 3, BT_CURRENCY = 4, BT_DROP = 8, BT_CAPTAIN = 9,
    BT_REPRISAL_BUFF = 101,
}

/// <summary>
/// Numbers storage differently from BagType, so a cast between the two gives a wrong kind: a device
/// is 2 in BagType but 3 here, and a spaceship is 3 there but 10 here.
/// </summary>
public enum WarehouseType
{
    WT_UNKNOWN = 0, WT_ITEM_NORMAL = 1, WT_ITEM_CONSUME = 2, WT_DEVICE = 3, WT_ITEM_CAPTAIN = 4, WT_SPACESHIP = 10,
}

/// <summary>
/// Values below 0 stand for entries that are hidden or removed, so a test for Visible or above
/// keeps exactly the four states from 0 to 3. The order of the numbers therefore matters, and a
/// field that was never set reads as Visible.
/// </summary>
public enum EntryState { Hide = -2, Remove = -1, Visible = 0, Accepted = 1, Completed = 2, Terminated = 3 }

public enum TaskType
{
    Daily = 1, Weekly = 2, Chapter = 3, Legion = 4, T_Dungeon = 5, Activity_Carnival_PHASE1 = 6,
    Activity_Collection = 7, Activity_Exploration_Road = 8, Multiverse_Time_Limit = 9, Multiverse_Challenge = 10,
    REPRISAL_TASK = 11, Activity_Galaxy_Search = 12, Activity_Galaxy_Fortress = 13, Activity_Recruit = 14,
    Activity_Build_Crazy = 15, Activity_Carnival_PHASE2 = 16, Camp = 17, LEGION_DUNGEON = 18, MILESTONE = 100,
    ACHIEVEMENT = 101,
}

/// <summary>How to show the server's reply text: not at all, in the log, as a toast or in a dialog.</summary>
public enum ResultType { SUCCESS = 0, ERR_LEVEL_LOG = -1, ERR_LEVEL_FLOAT = -2, ERR_LEVEL_DIALOG = -3 }

public enum ConditionType
{
    CT_Null = 0, CT_PlayerLevel = 1, CT_PreTask = 2, CT_DoneEvent = 3, CT_Explore = 4, CT_BuildLevel = 5,
    CT_DoneTask = 6, CT_UnlockFog = 7, CT_ChapterReward = 8, CT_LegionLevel = 9, CT_BlueUnlock = 10,
    CT_ScienceBookUnlock = 11, CT_Attr = 12, CT_ItemNum = 13, CT_Captain = 14, CT_Captain_Star_Lv = 15,
    CT_SCIENCE_UNLOCK = 16, CT_BIG_MAP_ROAD_UNLOCK = 17, CT_BIG_MAP_GALAXY_UNLOCK = 18, CT_SERVER_OPEN_TIME = 19,
    CT_ACCOUNT_REGISTER_TIME = 20, CT_UnlockSystem = 100, CT_Multiverse = 101,
}

public enum RankType { R_ARENA = 1, R_ULTRA_CHALLENGE = 2, R_ACTIVITY = 3 }

[ProtoContract]
public sealed class KcpToken : Extensible
{
    /// <summary>
    /// KCP rejects packets whose conv differs from its own, so both ends of a channel have to use
    /// this same number. It is required and is therefore sent even when it is 0.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int conv;
}

/// <summary>Summary of another player, for lists, chats, teams and battles.</summary>
[ProtoContract]
public sealed class SimplePlayer : Extensible
{
    [ProtoMember(1)] public long accountId;
    [ProtoMember(2)] public long roleId;
    [ProtoMember(3)] public string? shortId;
    [ProtoMember(4)] public string? roleName;
    [ProtoMember(5)] public int frameId;
    [ProtoMember(6)] public int iconId;
    [ProtoMember(7)] public int level;
    [ProtoMember(8)] public long exp;
    [ProtoMember(9)] public string? signature;
    [ProtoMember(10)] public long legionId;
    [ProtoMember(11)] public string? legionName;
    [ProtoMember(12)] public int serverId;
    [ProtoMember(13)] public long lastLoginTime;
    [ProtoMember(14)] public long lastLogoutTime;
    [ProtoMember(15)] public bool isOnline;
    [ProtoMember(16)] public int arenaLevel;
    [ProtoMember(17)] public int arenaMaxScore;
    /// <summary>
    /// Null when the data has no logo, so readers must check it before they use pattern, background
    /// or border.
    /// </summary>
    [ProtoMember(18)] public LegionLogo? legionLogo;
    [ProtoMember(19)] public bool isJoinArena;
    [ProtoMember(20)] public int likeNum;
}

/// <summary>Reward: an item id and a quantity.</summary>
[ProtoContract]
public sealed class AwardItem : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int num;
    [ProtoMember(3)] public int shapeId;
    [ProtoMember(4)] public bool change;
}

[ProtoContract]
public sealed class WarehouseInfo : Extensible
{
    [ProtoMember(1)] public WarehouseType type;
    [ProtoMember(2)] public int capacity;
    [ProtoMember(3)] public int buyTimes;
}

/// <summary>
/// Inside this namespace the plain name Attribute means this id and value pair and not
/// System.Attribute. Code that imports both PB and System may have to write the full name.
/// </summary>
[ProtoContract]
public sealed class Attribute : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int value;
}

/// <summary>Position or direction: x, y and z in hundredths of a world unit. Missing values are 0.</summary>
[ProtoContract]
public sealed class XYZPos : Extensible
{
    /// <summary>
    /// Order gives the meaning: index 0 is x, 1 is y and 2 is z. The list 250, 0, -100 stands for x
    /// 2.5, y 0 and z -1, and a list with 250 alone stands for x 2.5 with y and z at 0. Check the
    /// count before indexing, since the list may hold fewer than three values.
    /// </summary>
    [ProtoMember(1, IsPacked = true)] public List<int> xyz = [];
}

[ProtoContract]
public sealed class LogItem : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public string? msg;
    [ProtoMember(3)] public long time;
    [ProtoMember(4)] public long expires;
    [ProtoMember(5)] public long warReportId;
}

public enum CrossType { CROSS_LEGION_GVG = 1 }
public enum CrossTypePhase { UN_BEGIN = 1, SIGN_UP = 2, BEFORE_PLAY = 3, PLAY = 4 }

/// <summary>
/// Pairs an int key with a long value. The three pair classes differ only in width: a value of
/// 3,000,000,000 fits here and in Tuple3 but not in Tuple2, and a key of that size fits only in
/// Tuple3.
/// </summary>
[ProtoContract]
public sealed class Tuple : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int key;
    [ProtoMember(2, IsRequired = true)] public long value;
}

[ProtoContract]
public sealed class Tuple2 : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int key;
    [ProtoMember(2, IsRequired = true)] public int value;
}

[ProtoContract]
public sealed class Tuple3 : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long key;
    [ProtoMember(2, IsRequired = true)] public long value;
}

/// <summary>
/// Has no fields and so serialises to zero bytes; the receiver must know the message type before it
/// reads the body.
/// </summary>
[ProtoContract] public sealed class C2SHeartBeat : Extensible;

/// <summary>
/// The time has to be a long: an int counting milliseconds from 1970 would overflow after about
/// 24.8 days.
/// </summary>
[ProtoContract]
public sealed class S2CHeartBeat : Extensible
{
    /// <summary>Time on the server in milliseconds since 1970.</summary>
    [ProtoMember(1)] public long serverTime;
}

[ProtoContract]
public sealed class LegionLogo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int pattern;
    [ProtoMember(2, IsRequired = true)] public int background;
    [ProtoMember(3, IsRequired = true)] public int border;
}

[ProtoContract]
public sealed class RankData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int rank;
    [ProtoMember(2, IsRequired = true)] public long score;
    [ProtoMember(3)] public SimplePlayer? player;
    [ProtoMember(4)] public int time;
}

/// <summary>
/// Both end times are required, so a 0 is sent explicitly instead of being left out.
/// </summary>
[ProtoContract]
public sealed class BanData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int accountBanEndTime;
    [ProtoMember(2, IsRequired = true)] public int chatBanEndTime;
}

/// <summary>Result of a request: success, or an error and how to show it to the player.</summary>
[ProtoContract]
public sealed class S2CResult : Extensible
{
    /// <summary>Protocol id of the request that this is the result of.</summary>
    [ProtoMember(1)] public int cmd;
    /// <summary>
    /// SUCCESS is 0 and is left out when written, so a result without this field reads as a
    /// success. The error levels are negative, which makes each take ten bytes as a varint.
    /// </summary>
    [ProtoMember(2)] public ResultType type;
    [ProtoMember(3)] public string? message;
}

[ProtoContract]
public sealed class MBattleInfo : Extensible
{
    [ProtoMember(1)] public int uniqueId;
    [ProtoMember(2)] public int battleId;
    [ProtoMember(3)] public int remainHp;
    [ProtoMember(4)] public int galaxyId;
    [ProtoMember(5)] public int createTime;
}

[ProtoContract]
public sealed class MBattleShipDamCalc : Extensible
{
    [ProtoMember(1)] public int configId;
    [ProtoMember(2)] public int initHp;
    /// <summary>
    /// Optional, so a ship with 0 left is sent without this field and still reads back as 0.
    /// </summary>
    [ProtoMember(3)] public int curHp;
}

[ProtoContract]
public sealed class MBattleDamCalc : Extensible
{
    [ProtoMember(1)] public int battleId;
    [ProtoMember(2)] public int rewardCount;
    [ProtoMember(3)] public float process;
    [ProtoMember(4)] public List<MBattleShipDamCalc> shipDams = [];
}

/// <summary>Closes a KCP channel.</summary>
[ProtoContract] public sealed class C2SKcpClose : Extensible;

/// <summary>Tells the server which push messages the client has received.</summary>
[ProtoContract]
public sealed class C2SPushReply : Extensible
{
    /// <summary>Message ids of the push messages, all negative.</summary>
    [ProtoMember(1)] public List<int> index = [];
}
