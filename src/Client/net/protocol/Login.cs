using FleetClient;
using ProtoBuf;

namespace PB;

// Login, login queue, reconnect and kick.

public enum KickReason
{
    KR_NONE = 0, ACCOUNT_CONFLICT = 1, KICK_BY_GM = 2, SERVER_SHUTDOWN = 3, ACCOUNT_BAN = 4, SERVER_BUSY = 5,
    TOKEN_ERROR = 6, ANIANTIADDICTION_TIMEOUT = 7, ANIANTIADDICTION_DURATION_LIMIT = 8, ANIANTIADDICTION_KICK_BY_GM = 9,
}

public enum ReconnectResult
{
    RECONNECT_SUCCESS = 0, RELOGIN_SUCCESS = 1, ACCOUNT_NOT_EXIST = 2, TOKEN_NOT_MATCH = 3, TOKEN_EXPIRATION = 4,
    CLIENT_ADDRESS_CHANGE = 5, ACCOUNT_BANED = 6,
}

[ProtoContract]
public sealed class BagInfo : Extensible
{
    [ProtoMember(1)] public List<WarehouseInfo> warehouse = [];
    [ProtoMember(2)] public List<Currency> currency = [];
    [ProtoMember(3)] public List<Item> item = [];
    [ProtoMember(4)] public List<Device> device = [];
    [ProtoMember(5)] public List<Spaceship> spaceship = [];
    [ProtoMember(6)] public List<Captain> captain = [];
}

/// <summary>Position in the login queue of a full server.</summary>
[ProtoContract]
public sealed class LoginQueueInfo : Extensible
{
    [ProtoMember(1)] public int loginQueueIdx;
    [ProtoMember(2)] public int loginQueueTime;
    /// <summary>1 while the player is waiting in the queue.</summary>
    [ProtoMember(3)] public int state;
}

[ProtoContract, Confidential]
public sealed class C2SLogin : Extensible
{
    [ProtoMember(1)] public long accountId;
    /// <summary>Login token. Like the account id and the node id, it comes from the login proxy.</summary>
    [ProtoMember(2)] public string? token;
    [ProtoMember(3)] public int loginNodeId;
}

/// <summary>All player data, sent at the start of a session.</summary>
[ProtoContract, Confidential]
public sealed class S2CLogin : Extensible
{
    [ProtoMember(1)] public RoleInfo? roleInfo;
    [ProtoMember(2)] public BagInfo? bagInfo;
    [ProtoMember(3)] public List<FleetInfo> fleet = [];
    [ProtoMember(4)] public List<EventInfo> eventInfo = [];
    [ProtoMember(5)] public ConditionData? condition;
    [ProtoMember(6)] public NoviceGuideInfo? guideInfo;
    [ProtoMember(7)] public List<SystemStatus> systemStatus = [];
    [ProtoMember(8)] public S2CUpdateTasks? taskData;
    [ProtoMember(9)] public S2CUpdateAchievements? achievementData;
    [ProtoMember(10)] public int colonyScanBeginTime;
    [ProtoMember(11)] public int colonyScanEndTime;
    [ProtoMember(12)] public int colonyScanReport;
    [ProtoMember(14)] public GrowthFundInfo? growthFundInfo;
    [ProtoMember(15)] public List<int> noFirstPayIds = [];
    [ProtoMember(16)] public MonthCardInfo? monthCardInfo;
    [ProtoMember(17)] public SignMonthInfo? signMonthInfo;
    [ProtoMember(18)] public List<BuffData> buffData = [];
    [ProtoMember(19)] public int goldExchangeCount;
    [ProtoMember(20)] public List<GalaxyMissionInfo> galaxyMission = [];
    [ProtoMember(21)] public List<TipInfo> tipInfo = [];
    /// <summary>Time on the server in milliseconds since 1970.</summary>
    [ProtoMember(22)] public long serverTime;
    /// <summary>If its state is 1, the player isn't logged in yet but is waiting in the queue.</summary>
    [ProtoMember(23)] public LoginQueueInfo? queueInfo;
    /// <summary>Token that authenticates the player when reconnecting.</summary>
    [ProtoMember(24)] public string? token;
    [ProtoMember(25)] public List<ItemHistory> itemHistory = [];
    [ProtoMember(26)] public S2CGetScienceList? scienceList;
    [ProtoMember(27)] public List<ReverseEngineeringItem> reverseItem = [];
    [ProtoMember(28)] public S2CGetInfo? industrialInfo;
    [ProtoMember(29)] public S2CColonyGetInfo? colonyInfo;
    [ProtoMember(30)] public S2CSupplyLotteryGetInfo? supplyLotteryInfo;
    [ProtoMember(31)] public S2CBattlePassInfo? battlePassInfo;
    [ProtoMember(32)] public S2COnlineArenaInfo? onlineArenaInfo;
    [ProtoMember(33)] public S2CGetVisitorInfo? visitorInfo;
    [ProtoMember(34)] public S2CTipList? tipList;
    [ProtoMember(35)] public S2CPictorialBookGetList? pictorialBook;
    [ProtoMember(36)] public S2CDungeonTaskInfo? dungeonTaskInfo;
    [ProtoMember(37)] public S2CGetSpeedUpTime? speedUpTime;
    [ProtoMember(38)] public S2CActivityList? activityList;
    [ProtoMember(39)] public S2CCampInfo? campInfo;
    [ProtoMember(40)] public S2CBannerList? bannerList;
    [ProtoMember(41)] public S2CGetBuildingList? buildingList;
    [ProtoMember(42)] public S2CAchievementsInfo? achievementsInfo;
    [ProtoMember(43)] public S2CGetGiftBagInfo? giftBagInfo;
    [ProtoMember(44)] public S2CGetMailList? mailList;
    [ProtoMember(45)] public S2CShopExchangeOpen? shopExchangeOpen;
    [ProtoMember(46)] public S2CGetFriendRelates? friendRelates;
    [ProtoMember(47)] public S2CCurrencyRecovery? currencyRecovery;
    [ProtoMember(48)] public List<Tuple2> spaceshipHistoryMaxLv = [];
    [ProtoMember(49)] public int teamRejectOptionTime;
    [ProtoMember(50)] public List<int> galaxyRoad = [];
    [ProtoMember(51)] public int bigMapCurTarget;
    [ProtoMember(52)] public string? clientRecordData;
    [ProtoMember(53)] public BanData? banData;
    [ProtoMember(54)] public int serverOpenTime;
    [ProtoMember(55)] public int accountRegisterTime;
}

[ProtoContract, Confidential]
public sealed class C2SReconnect : Extensible
{
    [ProtoMember(1)] public long accountId;
    /// <summary>Message id of the last push message received: negative, or 0 for none.</summary>
    [ProtoMember(2)] public int lastPushIndex;
    [ProtoMember(3)] public string? token;
}

[ProtoContract, Confidential]
public sealed class S2CReconnect : Extensible
{
    [ProtoMember(1)] public ReconnectResult result;
    [ProtoMember(2)] public S2CLogin? loginData;
}

[ProtoContract] public sealed class C2SLogOut : Extensible;
[ProtoContract] public sealed class S2CLogOut : Extensible;

[ProtoContract, Confidential]
public sealed class S2CKick : Extensible
{
    [ProtoMember(1)] public KickReason reason;
}

[ProtoContract, Confidential]
public sealed class C2SLoginQueueCancel : Extensible
{
    [ProtoMember(1)] public long accountId;
}

[ProtoContract] public sealed class S2CLoginQueueCancel : Extensible;

[ProtoContract, Confidential]
public sealed class S2CLoginQueueInfo : Extensible
{
    [ProtoMember(1)] public LoginQueueInfo? queueInfo;
}

/// <summary>Tells the server that the client is ready to receive all messages.</summary>
[ProtoContract] public sealed class C2SInitialized : Extensible;

/// <summary>Reply to <see cref="C2SInitialized"/>, after which the server may send all messages.</summary>
[ProtoContract, Confidential]
public sealed class S2CInitialized : Extensible
{
    /// <summary>The player's battle in progress, if any.</summary>
    [ProtoMember(1)] public S2CFightEnter? fightReenterData;
}
