/*
 * Numbers the network messages and ties the numbers to the classes that travel under them.
 * MessageCatalogue reads these constants by reflection on first use and keys them by value;
 * FromClient then takes the class in the attribute whose name starts with C2S, FromServer the one
 * with S2C. That sets the rules here: the public fields are int constants, their values are
 * unique, and a constant has one Carries attribute at most. A duplicate value makes the table fail
 * to build, which breaks the lookup of all ids, not just of the two.
 */
using PB;

namespace FleetClient;

/// <summary>
/// Protocol ids, which identify the message type of a frame. A request and its reply share an id. Messages of ids without
/// an attribute are defined by the scripts.
/// </summary>
public static class ProtoIdDefine
{
    // Delivered even before the server has confirmed that the client is ready.
    [Carries<C2SHeartBeat, S2CHeartBeat>] public const int COMMON_HEART_BEAT = 1;
    /// <summary>
    /// Names a server class only: FromServer(2) returns S2CResult, FromClient(2) returns null. The
    /// same goes for the other constants with a single S2C class.
    /// </summary>
    [Carries<S2CResult>] public const int COMMON_RESULT = 2;
    /// <summary>
    /// Names a client class only, so FromServer(3) returns null; a caller that decodes what it
    /// receives by id has to handle that.
    /// </summary>
    [Carries<C2SKcpClose>] public const int COMMON_KCP_CLOSE = 3;
    [Carries<C2SPushReply>] public const int COMMON_PUSH_REPLY = 4;

    /// <summary>
    /// The number 101 stands for both directions, so it doesn't say who sent a frame. The caller
    /// has to know that and choose FromClient (C2SLogin) or FromServer (S2CLogin). What matches a
    /// reply to its request is the message id in NetMsg.m_msgId, which the reply repeats.
    /// </summary>
    [Carries<C2SLogin, S2CLogin>] public const int LOGIN_LOGIN = 101;
    [Carries<C2SReconnect, S2CReconnect>] public const int LOGIN_RECONNECT = 102;
    [Carries<C2SLogOut, S2CLogOut>] public const int LOGIN_LOGOUT = 103;
    /// <summary>
    /// A kick has no client class, so it has to be handled as a push, not awaited as a reply.
    /// </summary>
    [Carries<S2CKick>] public const int LOGIN_KICK = 104;
    [Carries<C2SLoginQueueCancel, S2CLoginQueueCancel>] public const int LOGIN_QUEUE_CANCEL = 105;
    /// <summary>
    /// Queue news has its own id; the reply to a cancel comes under 105 as S2CLoginQueueCancel,
    /// which is a different class.
    /// </summary>
    [Carries<S2CLoginQueueInfo>] public const int LOGIN_QUEUE_INFO = 106;
    [Carries<C2SInitialized, S2CInitialized>] public const int LOGIN_INITIALIZED = 107;

    /// <summary>
    /// The role ids fill 201 to 229 without a gap, so 230 is the next free one. A value used twice,
    /// say 229, makes ToDictionary throw when MessageCatalogue first needs the ids, and the Lazy
    /// throws the same exception again on later calls.
    /// </summary>
    [Carries<S2CRoleUpdateAttrs>] public const int ROLE_UPDATE_ATTRS = 201;
    [Carries<C2SNoviceGuideRecord, S2CNoviceGuideRecord>] public const int ROLE_NOVICE_GUIDE_RECORD = 202;
    [Carries<C2SRoleRename, S2CRoleRename>] public const int ROLE_RENAME = 203;
    [Carries<C2SRoleSignature, S2CRoleSignature>] public const int ROLE_SIGNATURE = 204;
    [Carries<C2SRoleSetFrame, S2CRoleSetFrame>] public const int ROLE_SET_FRAME = 205;
    [Carries<C2SRoleSetIcon, S2CRoleSetIcon>] public const int ROLE_SET_ICON = 206;
    [Carries<C2SRoleGetLeaveWords, S2CRoleGetLeaveWords>] public const int ROLE_GET_LEAVE_WORDS = 207;
    [Carries<C2SRoleAddLeaveWord, S2CRoleAddLeaveWord>] public const int ROLE_ADD_LEAVE_WORD = 208;
    [Carries<S2CRoleBeLeaveWord>] public const int ROLE_BE_LEAVE_WORD = 209;
    [Carries<C2SRoleDelLeaveWord, S2CRoleDelLeaveWord>] public const int ROLE_DEL_LEAVE_WORD = 210;
    [Carries<C2SSetLeaveWordPerm, S2CSetLeaveWordPerm>] public const int ROLE_SET_LEAVE_WORD_PERM = 211;
    [Carries<C2SSetViewInfo, S2CSetViewInfo>] public const int ROLE_SET_VIEW_INFO = 212;
    [Carries<C2SRoleViewOther, S2CRoleViewOther>] public const int ROLE_VIEW_OTHER = 213;
    /// <summary>
    /// Not the same message as ROLE_UPDATE_ATTRS: 201 decodes to S2CRoleUpdateAttrs, 214 to
    /// S2CRoleUpdate. Both are plain ints, so the compiler doesn't notice when one is used for the
    /// other.
    /// </summary>
    [Carries<S2CRoleUpdate>] public const int ROLE_UPDATE = 214;
    [Carries<C2SAddWarehouseCapacity, S2CAddWarehouseCapacity>] public const int ROLE_ADD_WAREHOUSE_CAPACITY = 215;
    [Carries<C2SRoleHeadFrameList, S2CRoleHeadFrameList>] public const int ROLE_HEAD_FRAME_LIST = 216;
    [Carries<S2CRoleHeadFrameResult>] public const int ROLE_HEAD_FRAME_RESULT = 217;
    [Carries<C2STipRecord, S2CTipRecord>] public const int ROLE_TIP_RECORD = 218;
    [Carries<C2STeachingRecord, S2CTeachingRecord>] public const int ROLE_TEACHING_RECORD = 219;
    [Carries<C2STipList, S2CTipList>] public const int ROLE_TIP_LIST = 220;
    [Carries<S2CPassChapterUpdate>] public const int ROLE_PASS_CHAPTER_UPDATE = 221;
    /// <summary>
    /// A bare constant, without an attribute: FromClient(222) and FromServer(222) return null, as
    /// for the other bare ones below. The id still belongs to the table: Ids contains it and
    /// GetMessageName(222) returns ROLE_SPEED_UP_TIME. Removing the constant would lose the name as
    /// well.
    /// </summary>
    public const int ROLE_SPEED_UP_TIME = 222;
    [Carries<C2SLike, S2CLike>] public const int ROLE_LIKE = 223;
    [Carries<C2SLikeInfo, S2CLikeInfo>] public const int ROLE_LIKE_INFO = 224;
    [Carries<C2SSwitchFB, S2CSwitchFB>] public const int ROLE_SWITCH_FB = 225;
    [Carries<C2SCloseGiftWindow, S2CCloseGiftWindow>] public const int ROLE_CLOSE_GIFT_WINDOW = 226;
    [Carries<C2STipSearch, S2CTipSearch>] public const int ROLE_TIP_SEARCH = 227;
    [Carries<C2SClientRecord, S2CClientRecord>] public const int ROLE_CLIENT_RECORD = 228;
    [Carries<C2SBanData, S2CBanData>] public const int ROLE_BAN_DATA = 229;

    /// <summary>
    /// C2SGetList and S2CGetList don't say in their names that they belong to chat; only this
    /// attribute ties them to 301. Message classes share one namespace, so another module can't
    /// declare a second C2SGetList and needs a longer name.
    /// </summary>
    [Carries<C2SGetList, S2CGetList>] public const int CHAT_GET_LIST = 301;
    [Carries<C2SSendMsg, S2CSendMsg>] public const int CHAT_SEND_MSG = 302;
    [Carries<S2CPushMsg>] public const int CHAT_PUSH_MSG = 303;
    [Carries<C2SGetPrivies, S2CGetPrivies>] public const int CHAT_GET_PRIVIES = 304;
    [Carries<S2CChatUpdateChannels>] public const int CHAT_UPDATE_CHANNELS = 305;
    [Carries<C2SPriviesRead, S2CPriviesRead>] public const int CHAT_PRIVIES_READ = 306;

    /// <summary>
    /// C2SSendMail carries the text and attachments, while S2CSendMail has no fields. An empty body
    /// under 401 is therefore a complete reply, not a truncated one.
    /// </summary>
    [Carries<C2SSendMail, S2CSendMail>] public const int MAIL_SEND_MAIL = 401;
    [Carries<C2SReadMail, S2CReadMail>] public const int MAIL_READ_MAIL = 402;
    [Carries<C2SGetAppendixes, S2CGetAppendixes>] public const int MAIL_GET_APPENDIXES = 403;
    /// <summary>
    /// S2CGetAllAppendixes splits its answer into successId, errInfo and awardItem, so a reply
    /// under 404 doesn't mean that all attachments were received. The single request, 403, is
    /// answered with one id.
    /// </summary>
    [Carries<C2SGetAllAppendixes, S2CGetAllAppendixes>] public const int MAIL_GET_ALL_APPENDIXES = 404;
    [Carries<C2SDeleteMail, S2CDeleteMail>] public const int MAIL_DELETE_MAIL = 405;
    /// <summary>
    /// The request is empty and the reply has a list of ids, so what was deleted is known from the
    /// reply, not from the request.
    /// </summary>
    [Carries<C2SDeleteAllMail, S2CDeleteAllMail>] public const int MAIL_DELETE_ALL_MAIL = 406;
    [Carries<S2CPushMail>] public const int MAIL_PUSH_MAIL = 407;
    /// <summary>
    /// Lookups by id return null here. Find("C2SGetMailList") still returns the class, because it
    /// looks for the name in the assembly and doesn't use the ids.
    /// </summary>
    public const int MAIL_GET_LIST = 408;

    [Carries<S2CUpdateItems>] public const int ITEM_UPDATE_ITEMS = 501;
    [Carries<C2SItemUse, S2CItemUse>] public const int ITEM_USE = 502;
    [Carries<C2SItemGetHistory, S2CItemGetHistory>] public const int ITEM_GET_HISTORY = 503;

    [Carries<S2CUpdateDevices>] public const int DEVICE_UPDATE_DEVICES = 601;
    [Carries<C2SViewDevices, S2CViewDevices>] public const int DEVICE_VIEW_DEVICES = 602;
    [Carries<C2SDeviceStrengthen, S2CDeviceStrengthen>] public const int DEVICE_STRENGTHEN = 603;
    /// <summary>
    /// The attribute applies to the constant on the next line. A constant inserted between them
    /// would take over the pair, and lookups of 604 would return null.
    /// </summary>
    [Carries<C2SDeviceNextStrengthenAttrs, S2CDeviceNextStrengthenAttrs>]
    public const int DEVICE_NEXT_STRENGTHEN_ATTRS = 604;

    [Carries<S2CUpdateCurrencies>] public const int CURRENCY_UPDATE_CURRENCIES = 701;
    [Carries<C2SCurrencyGoldExchange, S2CCurrencyGoldExchange>] public const int CURRENCY_GOLD_EXCHANGE = 702;
    [Carries<C2SCurrencyRecovery, S2CCurrencyRecovery>] public const int CURRENCY_RECOVERY = 703;
    [Carries<S2CCurrencyRecoveryUpdate>] public const int CURRENCY_RECOVERY_UPDATE = 704;

    [Carries<S2CUpdateCaptains>] public const int CAPTAIN_UPDATE_CAPTAINS = 801;
    [Carries<C2SUnlockCaptain, S2CUnlockCaptain>] public const int CAPTAIN_UNLOCK_CAPTAIN = 802;
    [Carries<C2SUpgradeCaptain, S2CUpgradeCaptain>] public const int CAPTAIN_UPGRADE_CAPTAIN = 803;
    [Carries<C2SUpStarCaptain, S2CUpStarCaptain>] public const int CAPTAIN_UP_STAR_CAPTAIN = 804;
    [Carries<C2SUseSkin, S2CUseSkin>] public const int CAPTAIN_USE_SKIN = 805;
    [Carries<C2SActiveRelation, S2CActiveRelation>] public const int CAPTAIN_ACTIVE_RELATION = 806;
    /// <summary>
    /// The link is a type, not a string, so the compiler checks it when C2SGetDetails is renamed.
    /// The new name has to keep the C2S prefix, or FromClient(807) returns null; strings passed to
    /// Find aren't checked.
    /// </summary>
    [Carries<C2SGetDetails, S2CGetDetails>] public const int CAPTAIN_GET_DETAILS = 807;
    [Carries<C2SScoreCaptain, S2CScoreCaptain>] public const int CAPTAIN_SCORE_CAPTAIN = 808;
    [Carries<C2SAppraiseCaptain, S2CAppraiseCaptain>] public const int CAPTAIN_APPRAISE_CAPTAIN = 809;
    [Carries<C2SLikeAppraise, S2CLikeAppraise>] public const int CAPTAIN_LIKE_APPRAISE = 810;
    [Carries<C2SGetRelationStarReward, S2CGetRelationStarReward>]
    public const int CAPTAIN_GET_RELATION_STAR_REWARD = 811;
    public const int CAPTAIN_NEW_PUSH = 812;

    [Carries<S2CUpdateSpaceships>] public const int SPACESHIP_UPDATE_SPACESHIPS = 901;
    [Carries<C2SDragDeviceInGrid, S2CDragDeviceInGrid>] public const int SPACESHIP_DRAG_DEVICE_IN_GRID = 902;
    [Carries<C2SUnloadDevice, S2CUnloadDevice>] public const int SPACESHIP_UNLOAD_DEVICE = 903;
    [Carries<C2SSpaceshipUpLevel, S2CSpaceshipUpLevel>] public const int SPACESHIP_UP_LEVEL = 904;
    [Carries<C2SSpaceshipNextLevelAttrs, S2CSpaceshipNextLevelAttrs>] public const int SPACESHIP_NEXT_LEVEL_ATTRS = 905;
    [Carries<C2SSpaceshipRecycle, S2CSpaceshipRecycle>] public const int SPACESHIP_RECYCLE = 906;
    [Carries<C2SSpaceshipUpFlagSkill, S2CSpaceshipUpFlagSkill>] public const int SPACESHIP_UP_FLAG_SKILL = 907;
    /// <summary>
    /// Client class only, between neighbours with both. FromServer(908) is null, so nothing
    /// received under 908 can be decoded through the catalogue; SPACESHIP_RESET_REFIT (919) does
    /// have a reply class.
    /// </summary>
    [Carries<C2SSpaceshipRefit>] public const int SPACESHIP_REFIT = 908;
    [Carries<C2SSpaceshipRename, S2CSpaceshipRename>] public const int SPACESHIP_RENAME = 909;
    [Carries<C2SSpaceshipUnlockGrid, S2CSpaceshipUnlockGrid>] public const int SPACESHIP_UNLOCK_GRID = 910;
    [Carries<C2SReplaceDevice, S2CReplaceDevice>] public const int SPACESHIP_REPLACE_DEVICE = 911;
    [Carries<C2SSetCaptain, S2CSetCaptain>] public const int SPACESHIP_SET_CAPTAIN = 912;
    [Carries<C2SUnlockSubsystem, S2CUnlockSubsystem>] public const int SPACESHIP_UNLOCK_SUBSYSTEM = 913;
    [Carries<C2SRemouldSubsystem, S2CRemouldSubsystem>] public const int SPACESHIP_REMOULD_SUBSYSTEM = 914;
    [Carries<C2SConfirmSubsystem, S2CConfirmSubsystem>] public const int SPACESHIP_CONFIRM_SUBSYSTEM = 915;
    /// <summary>
    /// A request with a reply in spite of UPDATE in its name. ROLE_UPDATE_ATTRS (201) has the same
    /// ending but only a server class, so the ending doesn't tell whether the client has a class to
    /// send.
    /// </summary>
    [Carries<C2SSpaceshipUpdateAttrs, S2CSpaceshipUpdateAttrs>] public const int SPACESHIP_UPDATE_ATTRS = 916;
    [Carries<C2SSpaceshipSubsystemUnlockShow, S2CSpaceshipSubsystemUnlockShow>]
    public const int SPACESHIP_SUBSYSTEM_UNLOCK_SHOW = 917;
    [Carries<C2SSpaceshipCharacterUpgrade, S2CSpaceshipCharacterUpgrade>]
    public const int SPACESHIP_CHARACTER_UPGRADE = 918;
    [Carries<C2SSpaceshipResetRefit, S2CSpaceshipResetRefit>] public const int SPACESHIP_RESET_REFIT = 919;
    [Carries<C2SUnloadAllDevices, S2CUnloadAllDevices>] public const int SPACESHIP_UNLOAD_ALL_DEVICES = 920;
    [Carries<C2SRepair, S2CRepair>] public const int SPACESHIP_REPAIR = 921;
    [Carries<C2SRepairTime, S2CRepairTime>] public const int SPACESHIP_REPAIR_TIME = 922;
    /// <summary>
    /// Last of the spaceship ids, which run from 901 without a gap; 924 is free.
    /// </summary>
    [Carries<C2SSetupAllDevices, S2CSetupAllDevices>] public const int SPACESHIP_SETUP_ALL_DEVICES = 923;

    [Carries<C2SSaveFleets, S2CSaveFleets>] public const int FLEET_SAVE_FLEETS = 1001;
    [Carries<S2CUpdateFleets>] public const int FLEET_UPDATE_FLEETS = 1002;
    [Carries<C2SRenameFleet, S2CRenameFleet>] public const int FLEET_RENAME_FLEET = 1003;
    [Carries<C2SFleetSetUsing, S2CFleetSetUsing>] public const int FLEET_SET_USING = 1004;

    [Carries<C2SGetEventList, S2CGetEventList>] public const int EVENT_GET_EVENT_LIST = 1101;
    /// <summary>
    /// 1102 isn't declared: GetMessageName(1102), FromClient(1102) and FromServer(1102) return null
    /// without an exception. Gaps don't matter to the lookup, which is a dictionary, not an array.
    /// </summary>
    [Carries<C2STriggerEvent, S2CTriggerEvent>] public const int EVENT_TRIGGER_EVENT = 1103;
    [Carries<S2CUpdateEvents>] public const int EVENT_UPDATE_EVENTS = 1104;
    [Carries<C2SEventInterrupt, S2CEventInterrupt>] public const int EVENT_INTERRUPT = 1105;
    [Carries<S2CEventUpdateScore>] public const int EVENT_UPDATE_SCORE = 1106;

    public const int GALAXY_UNLOCK_FOG = 1201;
    [Carries<S2CUpdateFogs>] public const int GALAXY_UPDATE_FOGS = 1202;
    [Carries<C2SGalaxyColonyScan, S2CGalaxyColonyScan>] public const int GALAXY_COLONY_SCAN = 1203;
    [Carries<C2SGalaxyViewReport, S2CGalaxyViewReport>] public const int GALAXY_VIEW_REPORT = 1204;
    [Carries<C2SGalaxyExploreTarget, S2CGalaxyExploreTarget>] public const int GALAXY_EXPLORE_TARGET = 1205;
    [Carries<S2CGalaxyUpdateTargets>] public const int GALAXY_UPDATE_TARGETS = 1206;
    [Carries<C2SGalaxyAbandonMission, S2CGalaxyAbandonMission>] public const int GALAXY_ABANDON_MISSION = 1207;
    [Carries<S2CGalaxyUpdateMissions>] public const int GALAXY_UPDATE_MISSIONS = 1208;
    [Carries<C2SGalaxyMoveToTarget, S2CGalaxyMoveToTarget>] public const int GALAXY_MOVE_TO_TARGET = 1209;
    [Carries<C2SGalaxyViewMission, S2CGalaxyViewMission>] public const int GALAXY_VIEW_MISSION = 1210;
    [Carries<S2CGalaxyRoadUpdate>] public const int GALAXY_ROAD_UPDATE = 1211;
    /// <summary>
    /// The catalogue maps 1212 to C2SGalaxyMoveToTargetCheck, so bytes of C2SGalaxyMoveToTarget,
    /// which belongs to 1209, would be read as the wrong class under this id.
    /// </summary>
    [Carries<C2SGalaxyMoveToTargetCheck, S2CGalaxyMoveToTargetCheck>]
    public const int GALAXY_MOVE_TO_TARGET_CHECK = 1212;

    [Carries<C2SColonyGetInfo, S2CColonyGetInfo>] public const int COLONY_GET_INFO = 1301;
    [Carries<C2SColonyBuild, S2CColonyBuild>] public const int COLONY_BUILD = 1302;
    [Carries<C2SColonyQuicklyBuild, S2CColonyQuicklyBuild>] public const int COLONY_QUICKLY_BUILD = 1303;
    [Carries<C2SColonyCancelBuild, S2CColonyCancelBuild>] public const int COLONY_CANCEL_BUILD = 1304;
    [Carries<C2SColonyUpgrade, S2CColonyUpgrade>] public const int COLONY_UPGRADE = 1305;
    [Carries<C2SColonyRemove, S2CColonyRemove>] public const int COLONY_REMOVE = 1306;
    [Carries<C2SColonyGather, S2CColonyGather>] public const int COLONY_GATHER = 1307;
    [Carries<C2SColonyAddWorkers, S2CColonyAddWorkers>] public const int COLONY_ADD_WORKERS = 1308;
    [Carries<C2SColonySubWorkers, S2CColonySubWorkers>] public const int COLONY_SUB_WORKERS = 1309;
    /// <summary>
    /// Jumps from 1309 to 1399, so 1310 to 1398 are free for further colony ids.
    /// </summary>
    [Carries<S2CColonyUpdate>] public const int COLONY_UPDATE = 1399;

    [Carries<C2SGetBuildingList, S2CGetBuildingList>] public const int BUILD_GET_BUILDING_LIST = 1401;
    [Carries<C2SUpgradeBuilding, S2CUpgradeBuilding>] public const int BUILD_UPGRADE_BUILDING = 1402;
    [Carries<C2SUpgradeQuickly, S2CUpgradeQuickly>] public const int BUILD_UPGRADE_QUICKLY = 1403;
    [Carries<C2SUpgradeCancel, S2CUpgradeCancel>] public const int BUILD_UPGRADE_CANCEL = 1404;
    [Carries<S2CUpdateBuildings>] public const int BUILD_UPDATE_BUILDINGS = 1405;

    [Carries<C2SGetAreaInfo, S2CGetAreaInfo>] public const int ORE_GET_AREA_INFO = 1501;
    /// <summary>
    /// FromServer(1502) returns null, not S2CUpdateOreAreas, although that class exists with the
    /// same layout as the reply of 1501.
    /// </summary>
    public const int ORE_UPDATE_AREAS = 1502;
    /// <summary>
    /// 1503, 1506, 1507 and 1509 name a client class only, while 1501, 1504, 1505 and 1508 have a
    /// reply class. For the first four, FromServer returns null, so their outcome can't be read
    /// from a typed reply under the same id.
    /// </summary>
    [Carries<C2SMineArea>] public const int ORE_MINE_AREA = 1503;
    [Carries<C2SStopMine, S2CStopMine>] public const int ORE_STOP_MINE = 1504;
    [Carries<C2SCarryBack, S2CCarryBack>] public const int ORE_CARRY_BACK = 1505;
    [Carries<C2SSetDefenseFleet>] public const int ORE_SET_DEFENSE_FLEET = 1506;
    [Carries<C2SSetPatrolFleet>] public const int ORE_SET_PATROL_FLEET = 1507;
    [Carries<C2SGetRobGoals, S2CGetRobGoals>] public const int ORE_GET_ROB_GOALS = 1508;
    [Carries<C2SRobArea>] public const int ORE_ROB_AREA = 1509;

    /// <summary>
    /// C2SGetInfo, C2SManufacture, C2SQuickly and C2SGather are industrial messages although their
    /// names don't show it. The colony and the legion use prefixed classes for similar requests,
    /// such as C2SColonyGather under 1307, so search by attribute rather than by a guessed class
    /// name.
    /// </summary>
    [Carries<C2SGetInfo, S2CGetInfo>] public const int INDUSTRIAL_GET_INFO = 1601;
    public const int INDUSTRIAL_ADD_ASSEMBLY_LINE = 1602;
    [Carries<C2SManufacture, S2CManufacture>] public const int INDUSTRIAL_MANUFACTURE = 1603;
    public const int INDUSTRIAL_SET_ASSEMBLY_LINE = 1604;
    [Carries<C2SQuickly, S2CQuickly>] public const int INDUSTRIAL_QUICKLY = 1605;
    [Carries<C2SGather, S2CGather>] public const int INDUSTRIAL_GATHER = 1606;
    [Carries<C2SReplaceMaintain, S2CReplaceMaintain>] public const int INDUSTRIAL_REPLACE_MAINTAIN = 1607;
    [Carries<C2SDeviceRecycle, S2CDeviceRecycle>] public const int INDUSTRIAL_DEVICE_RECYCLE = 1608;
    [Carries<S2CUpdateBlueprints>] public const int INDUSTRIAL_UPDATE_BLUEPRINTS = 1609;
    [Carries<S2CUpdateAssemblyLines>] public const int INDUSTRIAL_UPDATE_ASSEMBLY_LINES = 1610;
    [Carries<C2SAlterProductNum, S2CAlterProductNum>] public const int INDUSTRIAL_ALTER_PRODUCT_NUM = 1611;

    [Carries<C2SGetGoodsList, S2CGetGoodsList>] public const int SHOP_GET_GOODS_LIST = 1701;
    [Carries<C2SRefreshGoods, S2CRefreshGoods>] public const int SHOP_REFRESH_GOODS = 1702;
    [Carries<C2SBuyGoods, S2CBuyGoods>] public const int SHOP_BUY_GOODS = 1703;
    [Carries<S2CUpdateForceShops>] public const int SHOP_UPDATE_FORCE_SHOPS = 1704;
    [Carries<C2SExchangeCurrency, S2CExchangeCurrency>] public const int SHOP_EXCHANGE_CURRENCY = 1705;
    [Carries<C2SShopExchangeOpen, S2CShopExchangeOpen>] public const int SHOP_EXCHANGE_OPEN = 1706;
    [Carries<S2CShopExchangeOpenUpdate>] public const int SHOP_EXCHANGE_OPEN_UPDATE = 1707;

    /// <summary>
    /// All five science ids pair a request with a reply, so the group has no typed push that
    /// reports progress.
    /// </summary>
    [Carries<C2SGetScienceList, S2CGetScienceList>] public const int SCIENCE_GET_SCIENCE_LIST = 1801;
    [Carries<C2SScienceActive, S2CScienceActive>] public const int SCIENCE_ACTIVE = 1802;
    [Carries<C2SScienceActiveCancel, S2CScienceActiveCancel>] public const int SCIENCE_ACTIVE_CANCEL = 1803;
    [Carries<C2SScienceActiveSpeedUp, S2CScienceActiveSpeedUp>] public const int SCIENCE_ACTIVE_SPEED_UP = 1804;
    [Carries<C2SScienceActiveFinish, S2CScienceActiveFinish>] public const int SCIENCE_ACTIVE_FINISH = 1805;

    [Carries<C2SGetFriendRelates, S2CGetFriendRelates>] public const int FRIEND_GET_FRIEND_RELATES = 1901;
    [Carries<C2SGetRecommendList, S2CGetRecommendList>] public const int FRIEND_GET_RECOMMEND_LIST = 1902;
    [Carries<C2SSearchPlayer, S2CSearchPlayer>] public const int FRIEND_SEARCH_PLAYER = 1903;
    [Carries<C2SFriendApply, S2CFriendApply>] public const int FRIEND_FRIEND_APPLY = 1904;
    /// <summary>
    /// In this group BE marks the ids that have only a server class: 1905, 1908, 1910, 1912, 1914
    /// and 1916. That doesn't hold everywhere: LEGION_BE_KICK_OUT (3018) has classes in both
    /// directions.
    /// </summary>
    [Carries<S2CFriendBeApply>] public const int FRIEND_BE_APPLY = 1905;
    [Carries<C2SApprovingApply, S2CApprovingApply>] public const int FRIEND_APPROVING_APPLY = 1906;
    [Carries<C2SRefuseApply, S2CRefuseApply>] public const int FRIEND_REFUSE_APPLY = 1907;
    [Carries<S2CFriendBeRefused>] public const int FRIEND_BE_REFUSED = 1908;
    [Carries<C2SRemoveFriend, S2CRemoveFriend>] public const int FRIEND_REMOVE_FRIEND = 1909;
    [Carries<S2CFriendBeRemove>] public const int FRIEND_BE_REMOVE = 1910;
    [Carries<C2SFriendAddBlacklist, S2CFriendAddBlacklist>] public const int FRIEND_ADD_BLACKLIST = 1911;
    [Carries<S2CFriendBeAddBlacklist>] public const int FRIEND_BE_ADD_BLACKLIST = 1912;
    [Carries<C2SFriendRemoveBlacklist, S2CFriendRemoveBlacklist>] public const int FRIEND_REMOVE_BLACKLIST = 1913;
    [Carries<S2CFriendBeRemoveBlacklist>] public const int FRIEND_BE_REMOVE_BLACKLIST = 1914;
    /// <summary>
    /// Giving has no class here, while the other side does: 1916 has S2CFriendBeGiveGifts and 1917
    /// a pair for collecting.
    /// </summary>
    public const int FRIEND_GIVE_GIFTS = 1915;
    [Carries<S2CFriendBeGiveGifts>] public const int FRIEND_BE_GIVE_GIFTS = 1916;
    [Carries<C2SFriendGetGifts, S2CFriendGetGifts>] public const int FRIEND_GET_GIFTS = 1917;
    [Carries<C2SGetAllStrangerChats, S2CGetAllStrangerChats>] public const int FRIEND_GET_ALL_STRANGER_CHATS = 1918;
    [Carries<C2SRemoveStrangerChats, S2CRemoveStrangerChats>] public const int FRIEND_REMOVE_STRANGER_CHATS = 1919;
    [Carries<S2CUpdateFriends>] public const int FRIEND_UPDATE_FRIENDS = 1920;
    [Carries<C2SFriendAddStranger, S2CFriendAddStranger>] public const int FRIEND_ADD_STRANGER = 1921;
    [Carries<C2SFriendRemoveStranger, S2CFriendRemoveStranger>] public const int FRIEND_REMOVE_STRANGER = 1922;

    [Carries<C2SFightEnter, S2CFightEnter>] public const int FIGHT_ENTER = 2001;
    [Carries<C2SFightResLoaded, S2CFightResLoaded>] public const int FIGHT_RES_LOADED = 2002;
    /// <summary>
    /// Not the answer to 2002. C2SFightResLoaded is answered by S2CFightResLoaded under its own id,
    /// while this message has no client class. Code that depends on the ALL message has to wait for
    /// 2003; the reply to 2002 isn't enough. 2004 and 2005 are split in the same way.
    /// </summary>
    [Carries<S2CFightAllResLoaded>] public const int FIGHT_ALL_RES_LOADED = 2003;
    [Carries<C2SFightPrepared, S2CFightPrepared>] public const int FIGHT_PREPARED = 2004;
    [Carries<S2CFightAllPrepared>] public const int FIGHT_ALL_PREPARED = 2005;
    [Carries<C2SFightEmbattle, S2CFightEmbattle>] public const int FIGHT_EMBATTLE = 2006;
    [Carries<C2SFightReady, S2CFightReady>] public const int FIGHT_READY = 2007;
    [Carries<S2CFightStart>] public const int FIGHT_START = 2008;
    [Carries<C2SFightLockTarget, S2CFightLockTarget>] public const int FIGHT_LOCK_TARGET = 2019;
    [Carries<C2SFightOperate, S2CFightOperate>] public const int FIGHT_OPERATE = 2020;
    [Carries<C2SFightHitTarget, S2CFightHitTarget>] public const int FIGHT_HIT_TARGET = 2021;
    [Carries<C2SFightUpRapidData, S2CFightUpRapidData>] public const int FIGHT_UP_RAPID_DATA = 2022;
    [Carries<S2CFightUpdateMissions>] public const int FIGHT_UPDATE_MISSIONS = 2023;
    [Carries<C2SFightTimeScale, S2CFightTimeScale>] public const int FIGHT_TIME_SCALE = 2024;
    [Carries<C2SFightTimeSync, S2CFightTimeSync>] public const int FIGHT_TIME_SYNC = 2025;
    [Carries<C2SFightShipCollide, S2CFightShipCollide>] public const int FIGHT_SHIP_COLLIDE = 2026;
    /// <summary>
    /// S2CBuffDamage lacks the word Fight that the classes next to it have, so a search for
    /// S2CFight misses it. The same goes for S2CTriggerCharacter, S2CTurnOnShield and other classes
    /// in this group.
    /// </summary>
    [Carries<S2CBuffDamage>] public const int FIGHT_BUFF_DAMAGE = 2028;
    [Carries<C2SFightUpdateEntities, S2CFightUpdateEntities>] public const int FIGHT_UPDATE_ENTITIES = 2029;
    [Carries<C2SFightUpdateMovePath, S2CFightUpdateMovePath>] public const int FIGHT_UPDATE_MOVE_PATH = 2030;
    [Carries<S2CFightShowEntities>] public const int FIGHT_SHOW_ENTITIES = 2031;
    [Carries<C2SFightElementCollide, S2CFightElementCollide>] public const int FIGHT_ELEMENT_COLLIDE = 2032;
    [Carries<S2CFightUpdateDevices>] public const int FIGHT_UPDATE_DEVICES = 2033;
    [Carries<S2CTriggerCharacter>] public const int FIGHT_TRIGGER_CHARACTER = 2034;
    [Carries<C2SSelfDiscipline, S2CSelfDiscipline>] public const int FIGHT_SELF_DISCIPLINE = 2035;
    [Carries<S2CInterruptRetreat>] public const int FIGHT_INTERRUPT_RETREAT = 2036;
    [Carries<S2CForceRetreat>] public const int FIGHT_FORCE_RETREAT = 2037;
    [Carries<S2CTurnOnShield>] public const int FIGHT_TURN_ON_SHIELD = 2038;
    [Carries<S2CSpecialDamage>] public const int FIGHT_SPECIAL_DAMAGE = 2039;
    [Carries<C2SDroneReturn, S2CDroneReturn>] public const int FIGHT_DRONE_RETURN = 2040;
    [Carries<C2SDroneFly, S2CDroneFly>] public const int FIGHT_DRONE_FLY = 2041;
    [Carries<S2CUpdateMaster>] public const int FIGHT_UPDATE_MASTER = 2042;
    [Carries<S2CFightPlayerExit>] public const int FIGHT_PLAYER_EXIT = 2044;
    [Carries<C2SRestoreShipHp, S2CRestoreShipHp>] public const int FIGHT_RESTORE_SHIP_HP = 2045;
    /// <summary>
    /// The three entity ids differ in direction: 2029 has classes for both sides,
    /// FIGHT_SHOW_ENTITIES (2031) only a server class and this one only a client class, so
    /// FromServer(2046) returns null.
    /// </summary>
    [Carries<C2SDestroyEntities>] public const int FIGHT_DESTROY_ENTITIES = 2046;
    /// <summary>
    /// Three similar names, three messages: FIGHT_TIME_SCALE (2024), FIGHT_TIME_SYNC (2025) and
    /// this one each have their own pair of classes.
    /// </summary>
    [Carries<C2SFightSync, S2CFightSync>] public const int FIGHT_SYNC = 2051;
    /// <summary>
    /// Not to be confused with COMMON_HEART_BEAT: 1 has the classes C2SHeartBeat and S2CHeartBeat,
    /// 2098 has none.
    /// </summary>
    public const int FIGHT_HEARTBEAT = 2098;
    [Carries<C2SFightOver, S2CFightOver>] public const int FIGHT_OVER = 2099;
    /// <summary>
    /// Ends its group on a round number, so id / 100 doesn't give the module: 2100 and
    /// SYS_CTRL_UPDATE (2101) both give 21. FIGHT_OVER (2099) is a request with a reply, while this
    /// id is for the server alone.
    /// </summary>
    [Carries<S2CFightFinished>] public const int FIGHT_FINISHED = 2100;

    public const int SYS_CTRL_UPDATE = 2101;
    [Carries<C2SSysCtrlInquiry, S2CSysCtrlInquiry>] public const int SYS_CTRL_INQUIRY = 2102;
    [Carries<C2SSysCtrlExist, S2CSysCtrlExist>] public const int SYS_CTRL_EXIST = 2103;

    [Carries<S2CUpdateTasks>] public const int TASK_UPDATE_TASKS = 2201;
    [Carries<C2STaskGetPrize, S2CTaskGetPrize>] public const int TASK_GET_PRIZE = 2202;
    [Carries<C2STaskGetBox, S2CTaskGetBox>] public const int TASK_GET_BOX = 2203;
    [Carries<C2STaskSingleFresh, S2CTaskSingleFresh>] public const int TASK_SINGLE_FRESH = 2204;
    [Carries<C2STaskFreshTimes, S2CTaskFreshTimes>] public const int TASK_FRESH_TIMES = 2205;
    [Carries<S2CTaskFreshTimesUpdate>] public const int TASK_FRESH_TIMES_UPDATE = 2206;

    public const int ACHIEVEMENT_INFO = 2301;
    /// <summary>
    /// Only this one of the three achievement ids has classes; for 2301 and 2303 both lookups
    /// return null.
    /// </summary>
    [Carries<C2SAchievementGetBox, S2CAchievementGetBox>] public const int ACHIEVEMENT_GET_BOX = 2302;
    public const int ACHIEVEMENT_SCORE_UPDATE = 2303;

    [Carries<C2SPaySubmitOrder, S2CPaySubmitOrder>] public const int PAY_SUBMIT_ORDER = 2401;
    /// <summary>
    /// S2CPaySendOut isn't the reply to an order, which is S2CPaySubmitOrder under 2401. Both
    /// contain goodsId and orderId, so the two can be matched by order.
    /// </summary>
    [Carries<S2CPaySendOut>] public const int PAY_SEND_OUT = 2402;
    /// <summary>
    /// FromServer(2403) is null, although S2CGetGiftBagInfo exists and has the layout of
    /// S2CGiftBagUpdate, which 2404 does name.
    /// </summary>
    public const int PAY_GIFT_BAG_INFO = 2403;
    [Carries<S2CGiftBagUpdate>] public const int PAY_GIFT_BAG_UPDATE = 2404;
    [Carries<S2CRechargeUpdate>] public const int PAY_RECHARGE_UPDATE = 2405;

    /// <summary>
    /// The group begins at 2500, not at 2501, so a range check for its ids has to include the round
    /// number.
    /// </summary>
    [Carries<C2SAntiAddictionCheck, S2CAntiAddictionCheck>] public const int ANTI_ADDICTION_CHECK = 2500;
    [Carries<C2SAntiAddictionAuth, S2CAntiAddictionAuth>] public const int ANTI_ADDICTION_AUTH = 2501;
    [Carries<S2CAntiAddictionProtect>] public const int ANTI_ADDICTION_PROTECT = 2502;

    [Carries<C2SGrowthFundGetLevelPrize, S2CGrowthFundGetLevelPrize>]
    public const int GROWTH_FUND_GET_LEVEL_PRIZE = 2601;

    /// <summary>
    /// C2SMonthCardUpdateExpiresTime has no fields, so the request body is empty and the id alone
    /// tells the server what is asked.
    /// </summary>
    [Carries<C2SMonthCardUpdateExpiresTime, S2CMonthCardUpdateExpiresTime>]
    public const int MONTH_CARD_UPDATE_EXPIRES_TIME = 2701;
    /// <summary>
    /// Has to be decoded with its own class: field 1 is lastAwardTime here, but expiresTime in the
    /// reply of 2701.
    /// </summary>
    [Carries<S2CMonthCardDistributingPrize>] public const int MONTH_CARD_DISTRIBUTING_PRIZE = 2702;

    [Carries<C2SSignMonthIn, S2CSignMonthIn>] public const int SIGN_MONTH_IN = 2801;

    [Carries<C2SSupplyLotteryGetInfo, S2CSupplyLotteryGetInfo>] public const int SUPPLY_LOTTERY_GET_INFO = 2901;
    [Carries<C2SSupplyLotteryDrawPrize, S2CSupplyLotteryDrawPrize>] public const int SUPPLY_LOTTERY_DRAW_PRIZE = 2902;
    [Carries<C2SSupplyLotteryQuickBuy, S2CSupplyLotteryQuickBuy>] public const int SUPPLY_LOTTERY_QUICK_BUY = 2903;
    /// <summary>
    /// From here to 2907 the classes are named TenLottery instead of SupplyLottery, so the common
    /// prefix of the constants, SUPPLY, isn't found in them.
    /// </summary>
    [Carries<C2STenLotteryInfo, S2CTenLotteryInfo>] public const int SUPPLY_TEN_LOTTERY_INFO = 2904;
    [Carries<C2STenLotteryDraw, S2CTenLotteryDraw>] public const int SUPPLY_TEN_LOTTERY_DRAW = 2905;
    [Carries<C2STenLotterySelect, S2CTenLotterySelect>] public const int SUPPLY_TEN_LOTTERY_SELECT = 2906;
    [Carries<C2STenLotteryKeep, S2CTenLotteryKeep>] public const int SUPPLY_TEN_LOTTERY_KEEP = 2907;
    [Carries<C2STakeHiddenReward, S2CTakeHiddenReward>] public const int SUPPLY_TAKE_HIDDEN_REWARD = 2908;

    /// <summary>
    /// The legion ids fill 3001 to 3076, and LEGION_GVE and LEGION_GVG have ranges of their own
    /// from 4201 and 6601. A test for the LEGION prefix in the name of a constant therefore catches
    /// three groups; a test for 3001 to 3076 catches only this one.
    /// </summary>
    [Carries<C2SLegionGetList, S2CLegionGetList>] public const int LEGION_GET_LIST = 3001;
    [Carries<C2SLegionCreate, S2CLegionCreate>] public const int LEGION_CREATE = 3002;
    [Carries<C2SLegionDisband, S2CLegionDisband>] public const int LEGION_DISBAND = 3003;
    [Carries<C2SLegionCancelDisband, S2CLegionCancelDisband>] public const int LEGION_CANCEL_DISBAND = 3004;
    [Carries<C2SLegionSecede, S2CLegionSecede>] public const int LEGION_SECEDE = 3005;
    [Carries<C2SLegionGetInfo, S2CLegionGetInfo>] public const int LEGION_GET_INFO = 3006;
    [Carries<C2SLegionEditInfo, S2CLegionEditInfo>] public const int LEGION_EDIT_INFO = 3007;
    [Carries<C2SLegionSetApply, S2CLegionSetApply>] public const int LEGION_SET_APPLY = 3008;
    [Carries<C2SLegionApply, S2CLegionApply>] public const int LEGION_APPLY = 3009;
    [Carries<S2CLegionBeApply>] public const int LEGION_BE_APPLY = 3010;
    [Carries<C2SLegionApproveApply, S2CLegionApproveApply>] public const int LEGION_APPROVE_APPLY = 3011;
    [Carries<C2SLegionRejectApply, S2CLegionRejectApply>] public const int LEGION_REJECT_APPLY = 3012;
    [Carries<C2SLegionSearchPlayer, S2CLegionSearchPlayer>] public const int LEGION_SEARCH_PLAYER = 3013;
    [Carries<C2SLegionRefreshSearch, S2CLegionRefreshSearch>] public const int LEGION_REFRESH_SEARCH = 3014;
    [Carries<C2SLegionRecruit, S2CLegionRecruit>] public const int LEGION_RECRUIT = 3015;
    [Carries<C2SLegionEnlist, S2CLegionEnlist>] public const int LEGION_ENLIST = 3016;
    [Carries<C2SLegionKickOut, S2CLegionKickOut>] public const int LEGION_KICK_OUT = 3017;
    /// <summary>
    /// Has a client class too, in contrast to the other BE ids of the legion, 3010, 3020 and 3032,
    /// which are for the server alone. So FromClient(3018) returns C2SLegionBeKickOut.
    /// </summary>
    [Carries<C2SLegionBeKickOut, S2CLegionBeKickOut>] public const int LEGION_BE_KICK_OUT = 3018;
    [Carries<C2SLegionAdjustPost, S2CLegionAdjustPost>] public const int LEGION_ADJUST_POST = 3019;
    [Carries<S2CLegionBeAdjustPost>] public const int LEGION_BE_ADJUST_POST = 3020;
    /// <summary>
    /// Mind the word order: LEGION_PUBLISH_TASK (3021) has no class, while LEGION_TASK_PUBLISH
    /// (3057) has C2SLegionTaskPublish and S2CLegionTaskPublish.
    /// </summary>
    public const int LEGION_PUBLISH_TASK = 3021;
    public const int LEGION_UPDATE_TASK = 3022;
    public const int LEGION_GET_TASK_PRIZE = 3023;
    [Carries<C2SLegionDonate, S2CLegionDonate>] public const int LEGION_DONATE = 3024;
    [Carries<C2SLegionGetSponsorList, S2CLegionGetSponsorList>] public const int LEGION_GET_SPONSOR_LIST = 3025;
    [Carries<C2SLegionPublishSponsor, S2CLegionPublishSponsor>] public const int LEGION_PUBLISH_SPONSOR = 3026;
    [Carries<C2SLegionSendSponsor, S2CLegionSendSponsor>] public const int LEGION_SEND_SPONSOR = 3027;
    [Carries<C2SLegionViewSponsorGet, S2CLegionViewSponsorGet>] public const int LEGION_VIEW_SPONSOR_GET = 3028;
    [Carries<C2SLegionViewSponsorSend, S2CLegionViewSponsorSend>] public const int LEGION_VIEW_SPONSOR_SEND = 3029;
    [Carries<C2SLegionTxhForSponsor, S2CLegionTxhForSponsor>] public const int LEGION_TXH_FOR_SPONSOR = 3030;
    [Carries<C2SLegionSendMail, S2CLegionSendMail>] public const int LEGION_SEND_MAIL = 3031;
    [Carries<S2CLegionBeApproveApply>] public const int LEGION_BE_APPROVE_APPLY = 3032;
    [Carries<C2SLegionGetMemberList, S2CLegionGetMemberList>] public const int LEGION_GET_MEMBER_LIST = 3033;
    [Carries<C2SLegionGetApplyList, S2CLegionGetApplyList>] public const int LEGION_GET_APPLY_LIST = 3034;
    [Carries<C2SLegionGetRecruitRecord, S2CLegionGetRecruitRecord>] public const int LEGION_GET_RECRUIT_RECORD = 3035;
    [Carries<C2SLegionCancelRecruit, S2CLegionCancelRecruit>] public const int LEGION_CANCEL_RECRUIT = 3036;
    [Carries<C2SLegionPurchaseList, S2CLegionPurchaseList>] public const int LEGION_PURCHASE_LIST = 3037;
    [Carries<C2SLegionPurchaseBuy, S2CLegionPurchaseBuy>] public const int LEGION_PURCHASE_BUY = 3038;
    [Carries<S2CLegionRefreshData>] public const int LEGION_REFRESH_DATA = 3039;
    public const int LEGION_BUILD_INFO = 3040;
    [Carries<C2SLegionBuildUnlock, S2CLegionBuildUnlock>] public const int LEGION_BUILD_UNLOCK = 3041;
    /// <summary>
    /// No reply class, unlike the unlock request 3041 and the speed-up 3058, so FromServer(3042)
    /// returns null.
    /// </summary>
    [Carries<C2SLegionBuildUplevel>] public const int LEGION_BUILD_UPLEVEL = 3042;
    [Carries<C2SLegionBuildAddMember, S2CLegionBuildAddMember>] public const int LEGION_BUILD_ADD_MEMBER = 3043;
    [Carries<S2CLegionBuildDataUpdate>] public const int LEGION_BUILD_DATA_UPDATE = 3044;
    [Carries<C2SLegionBuildSetManager, S2CLegionBuildSetManager>] public const int LEGION_BUILD_SET_MANAGER = 3045;
    [Carries<C2SLegionManufactureInfo, S2CLegionManufactureInfo>] public const int LEGION_MANUFACTURE_INFO = 3046;
    [Carries<S2CLegionManufactureUpdate>] public const int LEGION_MANUFACTURE_UPDATE = 3047;
    [Carries<C2SLegionManufactureStart, S2CLegionManufactureStart>] public const int LEGION_MANUFACTURE_START = 3048;
    /// <summary>
    /// The catalogue doesn't derive class names from constant names, so SPEEDUP here and SpeedUp in
    /// the class don't have to agree; the attribute is the link.
    /// </summary>
    [Carries<C2SLegionManufactureSpeedUp, S2CLegionManufactureSpeedUp>]
    public const int LEGION_MANUFACTURE_SPEEDUP = 3049;
    [Carries<C2SLegionManufactureReward, S2CLegionManufactureReward>] public const int LEGION_MANUFACTURE_REWARD = 3050;
    [Carries<C2SLegionUpdateLogo, S2CLegionUpdateLogo>] public const int LEGION_UPDATE_LOGO = 3051;
    [Carries<C2SLegionWarehouseInfo, S2CLegionWarehouseInfo>] public const int LEGION_WAREHOUSE_INFO = 3052;
    /// <summary>
    /// The three updates from 3053 to 3055 are bare; for the warehouse of the legion, only the
    /// request 3052 has classes.
    /// </summary>
    public const int LEGION_WAREHOUSE_DEVICE_UPDATE = 3053;
    public const int LEGION_WAREHOUSE_SPACESHIP_UPDATE = 3054;
    public const int LEGION_WAREHOUSE_ITEM_UPDATE = 3055;
    [Carries<C2SLegionLog, S2CLegionLog>] public const int LEGION_LOG = 3056;
    [Carries<C2SLegionTaskPublish, S2CLegionTaskPublish>] public const int LEGION_TASK_PUBLISH = 3057;
    [Carries<C2SLegionBuildSpeedUp, S2CLegionBuildSpeedUp>] public const int LEGION_BUILD_SPEEDUP = 3058;
    /// <summary>
    /// Cancelling and modifying (3060) name a client class only, whereas start, speed-up and reward
    /// (3048 to 3050) also have a reply class. What the server reports about manufacture has a
    /// class under LEGION_MANUFACTURE_UPDATE (3047).
    /// </summary>
    [Carries<C2SLegionManufactureCancel>] public const int LEGION_MANUFACTURE_CANCEL = 3059;
    [Carries<C2SLegionManufactureModify>] public const int LEGION_MANUFACTURE_MODIFY = 3060;
    public const int LEGION_MY_SPONSOR_INFO = 3061;
    public const int LEGION_MY_DONATE_INFO = 3062;
    [Carries<S2CLegionMemberUpdate>] public const int LEGION_MEMBER_UPDATE = 3063;
    public const int LEGION_STAGE_INFO = 3064;
    [Carries<C2SLegionStageTakeReward, S2CLegionStageTakeReward>] public const int LEGION_STAGE_TAKE_REWARD = 3065;
    [Carries<C2SLegionAttr, S2CLegionAttr>] public const int LEGION_ATTR = 3066;
    /// <summary>
    /// S2CLegionAttrUpdate is a class apart from S2CLegionAttr, the reply of 3066, so a method that
    /// takes one can't be given the other.
    /// </summary>
    [Carries<S2CLegionAttrUpdate>] public const int LEGION_ATTR_UPDATE = 3067;
    public const int LEGION_FIRST_REWARD = 3068;
    [Carries<C2SLegionSign, S2CLegionSign>] public const int LEGION_SIGN = 3069;
    [Carries<C2SLegionWelfareInfo, S2CLegionWelfareInfo>] public const int LEGION_WELFARE_INFO = 3070;
    [Carries<S2CLegionWeekPointUpdate>] public const int LEGION_WEEK_POINT_UPDATE = 3071;
    /// <summary>
    /// Sponsoring is spread over the group: 3025 to 3030 are requests with replies, 3061 is bare
    /// and this one is for the server alone.
    /// </summary>
    [Carries<S2CLegionSponsorUpdate>] public const int LEGION_SPONSOR_UPDATE = 3072;
    [Carries<C2SLegionMilestoneList, S2CLegionMilestoneList>] public const int LEGION_MILESTONE_LIST = 3073;
    [Carries<S2CLegionMilestoneListUpdate>] public const int LEGION_MILESTONE_LIST_UPDATE = 3074;
    [Carries<C2SLegionMilestoneTakeReward, S2CLegionMilestoneTakeReward>]
    public const int LEGION_MILESTONE_TAKE_REWARD = 3075;
    [Carries<C2SLegionGetBaseInfo, S2CLegionGetBaseInfo>] public const int LEGION_GET_BASE_INFO = 3076;

    [Carries<C2SBattlePassInfo, S2CBattlePassInfo>] public const int BATTLE_PASS_INFO = 3101;
    /// <summary>
    /// 3102 isn't declared, so the reward follows the info with a step of two.
    /// </summary>
    [Carries<C2SBattlePassReward, S2CBattlePassReward>] public const int BATTLE_PASS_REWARD = 3103;
    [Carries<C2SBattlePassBuyLevel, S2CBattlePassBuyLevel>] public const int BATTLE_PASS_BUY_LEVEL = 3104;

    /// <summary>
    /// The list has classes, but adding, removing and updating (3202 to 3204) are bare, so a change
    /// under those ids can't be decoded through FromServer.
    /// </summary>
    [Carries<C2SBuffGetList, S2CBuffGetList>] public const int BUFF_GET_LIST = 3201;
    public const int BUFF_ADD = 3202;
    public const int BUFF_REMOVE = 3203;
    public const int BUFF_UPDATE = 3204;

    [Carries<C2SUltraChallengeInfo, S2CUltraChallengeInfo>] public const int ULTRA_CHALLENGE_INFO = 3301;
    [Carries<C2SUltraChallengeDailyReward, S2CUltraChallengeDailyReward>]
    public const int ULTRA_CHALLENGE_DAILY_REWARD = 3302;
    [Carries<C2SUltraChallengeNews, S2CUltraChallengeNews>] public const int ULTRA_CHALLENGE_NEWS = 3303;
    [Carries<C2SUltraChallengeRankList, S2CUltraChallengeRankList>] public const int ULTRA_CHALLENGE_RANK_LIST = 3304;

    [Carries<C2SOnlineArenaInfo, S2COnlineArenaInfo>] public const int ONLINE_ARENA_INFO = 3401;
    [Carries<C2SOnlineArenaDailyReward, S2COnlineArenaDailyReward>] public const int ONLINE_ARENA_DAILY_REWARD = 3402;
    [Carries<C2SOnlineArenaRankList, S2COnlineArenaRankList>] public const int ONLINE_ARENA_RANK_LIST = 3403;
    /// <summary>
    /// Bare, so FromClient(3404) doesn't return C2SOnlineArenaSetCrossMatch; that class is found by
    /// name only.
    /// </summary>
    public const int ONLINE_ARENA_CROESS_SERVER = 3404;
    /// <summary>
    /// The reply has just result and time. The opponent comes under 3406 in
    /// S2COnlineArenaMatchResult, which has no client class, so this reply alone doesn't provide an
    /// opponent.
    /// </summary>
    [Carries<C2SOnlineArenaMatch, S2COnlineArenaMatch>] public const int ONLINE_ARENA_MATCH = 3405;
    [Carries<S2COnlineArenaMatchResult>] public const int ONLINE_ARENA_MATCH_RESULT = 3406;
    /// <summary>
    /// The content is field 1 in the request and field 2 in the server's class, which puts
    /// sendRoleId first. Choosing FromClient for a received frame would therefore read the wrong
    /// fields.
    /// </summary>
    [Carries<C2SOnlineArenaChat, S2COnlineArenaChat>] public const int ONLINE_ARENA_CHAT = 3407;
    [Carries<C2SOnlineArenaCancleMatch, S2COnlineArenaCancleMatch>] public const int ONLINE_ARENA_CANCLE_MATCH = 3408;
    public const int ONLINE_ARENA_MAX_SCORE_UPDATE = 3409;

    [Carries<C2SMilestoneInfo, S2CMilestoneInfo>] public const int MILESTONE_INFO = 3501;
    [Carries<C2SMilestoneReward, S2CMilestoneReward>] public const int MILESTONE_REWARD = 3502;
    /// <summary>
    /// Has no attribute, so S2CUpdateMilesSchedule isn't reached through 3503;
    /// MessageCatalogue.Find returns it by name.
    /// </summary>
    public const int MILESTONE_UPDATE = 3503;

    public const int DUNGEON_INFO = 3601;
    /// <summary>
    /// FromClient(3602) returns null: beginning has only a class from the server, and stopping
    /// (3632) has none at all.
    /// </summary>
    [Carries<S2CBeginExplorer>] public const int DUNGEON_BEGIN_EXPLORER = 3602;
    /// <summary>
    /// 3603 isn't declared. The dungeon ids have more gaps: 3612 and 3613, 3615 to 3619, and 3636
    /// to 3649. Before filling one, keep in mind that both sides of the connection have to agree on
    /// a number.
    /// </summary>
    [Carries<C2SDispatchFleet, S2CDispatchFleet>] public const int DUNGEON_DISPATCH_FLEET = 3604;
    public const int DUNGEON_GET_ANCHORFLEET_LIST = 3605;
    [Carries<C2SUseFlagSkill, S2CUseFlagSkill>] public const int DUNGEON_USE_FLAG_SKILL = 3606;
    [Carries<C2SMoveFleet, S2CMoveFleet>] public const int DUNGEON_MOVE_FLEET = 3607;
    [Carries<C2SChallengeFleet, S2CChallengeFleet>] public const int DUNGEON_CHALLENGE_FLEET = 3608;
    [Carries<C2SUploadResources, S2CUploadResources>] public const int DUNGEON_UPLOAD_RESOURCES = 3609;
    /// <summary>
    /// UPLOADRESOURCES is one word here but two in DUNGEON_UPLOAD_RESOURCES (3609), and
    /// GetMessageName returns the names as they are declared.
    /// </summary>
    [Carries<C2SCancelUploadResources, S2CCancelUploadResources>]
    public const int DUNGEON_CANCEL_UPLOADRESOURCES = 3610;
    [Carries<C2SGetResourcesList, S2CGetResourcesList>] public const int DUNGEON_GET_RESOURCESLIST = 3611;
    [Carries<C2SDungeonEnter, S2CDungeonEnter>] public const int DUNGEON_ENTER = 3614;
    [Carries<S2CDungeonOver>] public const int DUNGEON_OVER = 3620;
    [Carries<S2CFightBegin>] public const int DUNGEON_FIGHT_BEGIN = 3621;
    [Carries<S2CFightEnd>] public const int DUNGEON_FIGHT_END = 3622;
    [Carries<C2SGetFinalResources, S2CGetFinalResources>] public const int DUNGEON_GET_FINAL_RESOURCES = 3623;
    [Carries<C2SLeaveFleet, S2CLeaveFleet>] public const int DUNGEON_LEAVE_FLEET = 3624;
    [Carries<S2CDungeonUpdate>] public const int DUNGEON_UPDATE_FLEETS = 3625;
    [Carries<C2SViewOtherRole, S2CViewOtherRole>] public const int DUNGEON_VIEW_OTHER_ROLE = 3626;
    [Carries<S2CDebugDungeonToJson>] public const int DUNGEON_DEBUG_VIEW_JSON = 3627;
    [Carries<C2SSetAutoOption, S2CSetAutoOption>] public const int DUNGEON_SET_AUTO_OPTION = 3628;
    /// <summary>
    /// C2SSettle and C2SCheckSettle are dungeon messages; other modes have classes of their own for
    /// this, C2SLDSettle under 4210 and C2SLegionGvgSettle under 6607.
    /// </summary>
    [Carries<C2SSettle, S2CSettle>] public const int DUNGEON_SETTLE = 3629;
    [Carries<C2SCheckSettle, S2CCheckSettle>] public const int DUNGEON_CHECK_SETTLE = 3630;
    public const int DUNGEON_PUSH_TEAM_AWARDS_COUNT = 3631;
    public const int DUNGEON_STOP_EXPLORER = 3632;
    [Carries<C2SJumpOut, S2CJumpOut>] public const int DUNGEON_JUMP_OUT = 3633;
    public const int DUNGEON_PUSH_DUNGEON_COIN_COUNT = 3634;
    public const int DUNGEON_GET_COIN_INFO = 3635;
    public const int DUNGEON_TASK_TAKE_INFO = 3650;
    public const int DUNGEON_TASK_TAKE_REWARD = 3651;
    [Carries<C2SAutoLoadRes, S2CAutoLoadRes>] public const int DUNGEON_AUTO_LOADRES = 3652;
    [Carries<C2SBlackMarketBuy, S2CBlackMarketBuy>] public const int DUNGEON_BLACK_MARKET_BUY = 3653;
    [Carries<S2CFloatRewards>] public const int DUNGEON_FLOAT_REWARDS = 3654;
    [Carries<S2CUpdateFleetSlots>] public const int DUNGEON_UPDATE_FLEET_SLOTS = 3655;

    public const int SPACEPROBE_GET_INFO = 3701;
    /// <summary>
    /// C2SGetRewards belongs to this group, not to rewards in general: battle pass, camp and
    /// milestones have their own classes.
    /// </summary>
    [Carries<C2SGetRewards, S2CGetRewards>] public const int SPACEPROBE_GET_REWARDS = 3702;
    [Carries<C2SSupply, S2CSupply>] public const int SPACEPROBE_SUPPLY = 3703;
    [Carries<S2CUpdateEventState>] public const int SPACEPROBE_UPDATE_EVENT_STATE = 3704;

    /// <summary>
    /// The only marquee id, for the server alone: announcements are pushed, and the attribute names
    /// no class for requesting them.
    /// </summary>
    [Carries<S2CMarqueeUpdate>] public const int MARQUEE_UPDATE = 3801;

    /// <summary>
    /// Just seven of the team ids have classes: 3906 to 3908, 3910, 3911, 3918 and 3923. For the
    /// rest, invitations included, FromClient and FromServer return null and only GetMessageName
    /// helps.
    /// </summary>
    public const int TEAM_INFO = 3901;
    public const int TEAM_INVITE = 3902;
    public const int TEAM_REJECT = 3903;
    public const int TEAM_ACCEPT = 3904;
    public const int TEAM_KICK = 3905;
    [Carries<C2STeamBeginMatch, S2CTeamBeginMatch>] public const int TEAM_BEGIN_MATCH = 3906;
    [Carries<C2STeamTerminalMatch, S2CTeamTerminalMatch>] public const int TEAM_TERMINAL_MATCH = 3907;
    [Carries<C2STeamExit, S2CTeamExit>] public const int TEAM_EXIT = 3908;
    public const int TEAM_PUSH_INVITE = 3909;
    [Carries<S2CTeamMemberExitPush>] public const int TEAM_MEMBER_EXIT_PUSH = 3910;
    [Carries<S2CTeamMemberEnterPush>] public const int TEAM_MEMBER_ENTER_PUSH = 3911;
    public const int TEAM_INVITEES_STATUS_CHANGE_PUSH = 3912;
    public const int TEAM_REJECT_INVITE_PUSH = 3913;
    public const int TEAM_GET_INVITEES_GROUP = 3914;
    public const int TEAM_UPDATE_TYPE_PARAMS = 3915;
    public const int TEAM_UPDATE_TEAM_INFO_PUSH = 3916;
    public const int TEAM_ROLE_STATUS_CHANGE_PUSH = 3917;
    [Carries<C2STeamCreate, S2CTeamCreate>] public const int TEAM_CREATE = 3918;
    public const int TEAM_CHECK_MATCH_CONDITION = 3919;
    public const int TEAM_REJECT_INVITE_TODAY_OPTION = 3920;
    public const int TEAM_BACK = 3921;
    public const int TEAM_DISMISS_PUSH = 3922;
    [Carries<C2SShareToChat, S2CShareToChat>] public const int TEAM_SHARE_TO_CHAT = 3923;

    public const int VISITOR_INFO = 4001;
    public const int VISITOR_PARK_POINT_UPDATE = 4002;

    /// <summary>
    /// Starts in the middle of the hundred that VISITOR_INFO (4001) opens, so the visitor ids can
    /// grow up to 4049.
    /// </summary>
    [Carries<C2SCommonLikeGetList, S2CCommonLikeGetList>] public const int COMMON_LIKE_GET_LIST = 4050;
    [Carries<C2SCommonLikeWrite, S2CCommonLikeWrite>] public const int COMMON_LIKE_WRITE = 4051;
    [Carries<C2SCommonLikeLike, S2CCommonLikeLike>] public const int COMMON_LIKE_LIKE = 4052;
    [Carries<C2SCommonLikeDel, S2CCommonLikeDel>] public const int COMMON_LIKE_DEL = 4053;

    [Carries<C2SPictorialBookGetList, S2CPictorialBookGetList>] public const int PICTORIAL_BOOK_GET_LIST = 4101;
    /// <summary>
    /// Same layout as the reply of 4101, but a separate class, so a shared handler has to accept
    /// both types.
    /// </summary>
    [Carries<S2CPictorialBookUpdate>] public const int PICTORIAL_BOOK_UPDATE = 4102;

    /// <summary>
    /// The classes of this group start with C2SLD or S2CLD, not with the words of the constants.
    /// Since the catalogue goes by the attribute, the mismatch doesn't matter to it, but a text
    /// search for Gve finds none of these classes. Not declared here are 4205, 4208 and 4209.
    /// </summary>
    [Carries<C2SLDStart, S2CLDStart>] public const int LEGION_GVE_START = 4201;
    [Carries<C2SLDGetBigMapInfo, S2CLDGetBigMapInfo>] public const int LEGION_GVE_BIG_MAP_INFO = 4202;
    [Carries<C2SLDGetInnerMapInfo, S2CLDGetInnerMapInfo>] public const int LEGION_GVE_INNER_MAP_INFO = 4203;
    /// <summary>
    /// Spelt LEIGON, so a search or filter for LEGION_GVE doesn't catch 4204. The name is also what
    /// GetMessageName(4204) returns.
    /// </summary>
    [Carries<C2SLDBigMapMoveFleet, S2CLDBigMapMoveFleet>] public const int LEIGON_GVE_BIGMAP_MOVE_FLEET = 4204;
    [Carries<S2CLDBigMapUpdate>] public const int LEGION_GVE_UPDATE_BIG_MAP_PUSH = 4206;
    [Carries<C2SLDGetRankInfo, S2CLDGetRankInfo>] public const int LEGION_GVE_GET_RANK_INFO = 4207;
    [Carries<C2SLDSettle, S2CLDSettle>] public const int LEGION_GVE_SETTLE = 4210;
    public const int LEGION_GVE_OPEN_PUSH = 4211;
    [Carries<C2SLDAddFlag, S2CLDAddFlag>] public const int LEGION_GVE_ADD_FLAG = 4212;
    [Carries<C2SLDMoveFleet, S2CLDMoveFleet>] public const int LEGION_GVE_MOVE_FLEET = 4213;
    [Carries<C2SLDUploadResources, S2CLDUploadResources>] public const int LEGION_GVE_UPLOAD_RESOURCES = 4214;
    [Carries<C2SLDCancelUploadResources, S2CLDCancelUploadResources>]
    public const int LEGION_GVE_CANCEL_UPLOADRESOURCES = 4215;
    [Carries<S2CLDFightBegin>] public const int LEGION_GVE_FIGHT_BEGIN = 4216;
    [Carries<S2CLDFightEnd>] public const int LEGION_GVE_FIGHT_END = 4217;
    [Carries<C2SLDViewOtherRole, S2CLDViewOtherRole>] public const int LEGION_GVE_VIEW_OTHER_ROLE = 4218;
    [Carries<C2SLDLeaveFleet, S2CLDLeaveFleet>] public const int LEGION_GVE_LEAVE_FLEET = 4219;
    /// <summary>
    /// S2CLDDungeonUpdate belongs to this id, S2CLDBigMapUpdate to 4206. Decoding one as the other
    /// may go unnoticed, since protobuf-net keeps fields that it doesn't know on Extensible classes
    /// instead of rejecting them.
    /// </summary>
    [Carries<S2CLDDungeonUpdate>] public const int LEGION_GVE_UPDATE_FLEETS = 4220;
    [Carries<C2SLDSetAutoOption, S2CLDSetAutoOption>] public const int LEGION_GVE_SET_AUTO_OPTION = 4221;
    [Carries<C2SLDGetResourcesList, S2CLDGetResourcesList>] public const int LEGION_GVE_GET_RESOURCESLIST = 4222;
    [Carries<C2SLDJumpOut, S2CLDJumpOut>] public const int LEGION_GVE_JUMP_OUT = 4223;
    [Carries<C2SLDDispatchFleet, S2CLDDispatchFleet>] public const int LEGION_GVE_DISPATCH_FLEET = 4224;
    [Carries<C2SLDSetBornStellar, S2CLDSetBornStellar>] public const int LEGION_GVE_SET_BORN_STELLAR = 4225;
    [Carries<C2SLDRemoveFlag, S2CLDRemoveFlag>] public const int LEGION_GVE_SET_REMOVE_FLAG = 4226;
    [Carries<C2SLDMoveFromPassGate, S2CLDMoveFromPassGate>] public const int LEGION_GVE_MOVE_FROM_PASS_GATE = 4227;
    [Carries<C2SLDGetLegionBag, S2CLDGetLegionBag>] public const int LEGION_GVE_GET_LEGION_BAG = 4228;
    [Carries<S2CLDDungeonOver>] public const int LEGION_GVE_DUNGEON_OVER = 4229;
    [Carries<C2SLDCheckSettle, S2CLDCheckSettle>] public const int LEGION_GVE_CHECK_SETTLE = 4230;
    [Carries<C2SLDGetBaseInfo, S2CLDGetBaseInfo>] public const int LEGION_GVE_GET_BASE_INFO = 4231;
    [Carries<S2CLDUpdateRewards>] public const int LEGION_GVE_UPDATE_REWARDS = 4232;
    [Carries<S2CLDFloatRewards>] public const int LEGION_GVE_FLOAT_REWARDS = 4233;
    public const int LEGION_GVE_BORN_STELLAR_CHANGE = 4234;
    [Carries<C2SLDChallengeFortress, S2CLDChallengeFortress>] public const int LEGION_GVE_CHALLENGE_FORTRESS = 4235;
    [Carries<C2SLDFortressReward, S2CLDFortressReward>] public const int LEGION_GVE_FORTRESS_REWARD = 4236;
    [Carries<S2CLDFortressOccupyUpdate>] public const int LEGION_GVE_FORTRESS_OCCUPY_UPDATE = 4237;

    /// <summary>
    /// First in its group at the round number 4300, and bare: FromServer(4300) doesn't return
    /// S2CPlayFleetList, while 4302 returns S2CPlayFleetUpdate, which has the same layout.
    /// </summary>
    public const int PLAY_FLEET_GET_LIST = 4300;
    [Carries<C2SPlayFleetSave, S2CPlayFleetSave>] public const int PLAY_FLEET_SAVE = 4301;
    [Carries<S2CPlayFleetUpdate>] public const int PLAY_FLEET_UPDATE = 4302;

    public const int RANK_GET_LIST = 4350;

    // Battle replays.
    public const int FIGHT_LOG_GET_URL = 5001;

    public const int ACTIVITY_GET_LIST = 5501;
    /// <summary>
    /// The list itself (5501) is bare, so activities have a class for updates but none for the list
    /// through the catalogue's ids.
    /// </summary>
    [Carries<S2CActivityUpdate>] public const int ACTIVITY_UPDATE = 5502;
    [Carries<C2SActivityOperate, S2CActivityOperate>] public const int ACTIVITY_OPERATE = 5503;
    [Carries<C2SActivityTakeReward, S2CActivityTakeReward>] public const int ACTIVITY_TAKE_REWARD = 5504;

    public const int REVERSE_ENGINEERING_LIST = 5601;
    /// <summary>
    /// The second Reverse is part of the class names too; Find compares the whole name, so it has
    /// to be given.
    /// </summary>
    [Carries<C2SReverseEngineeringReverse, S2CReverseEngineeringReverse>]
    public const int REVERSE_ENGINEERING_REVERSE = 5602;
    [Carries<C2SReverseEngineeringReverseFinish, S2CReverseEngineeringReverseFinish>]
    public const int REVERSE_ENGINEERING_REVERSE_FINISH = 5603;
    [Carries<C2SReverseEngineeringReverseCancel, S2CReverseEngineeringReverseCancel>]
    public const int REVERSE_ENGINEERING_REVERSE_CANCEL = 5604;
    [Carries<C2SReverseEngineeringReverseSpeedUp, S2CReverseEngineeringReverseSpeedUp>]
    public const int REVERSE_ENGINEERING_REVERSE_SPEED_UP = 5605;

    /// <summary>
    /// 5651 lies in the same hundred as REVERSE_ENGINEERING_LIST (5601), whose group ends at 5605.
    /// Ids of the two are told apart by range, not by their first two digits.
    /// </summary>
    [Carries<C2SCampInfo, S2CCampInfo>] public const int CAMP_INFO = 5651;
    [Carries<C2SCampTakeReward, S2CCampTakeReward>] public const int CAMP_TAKE_REWARD = 5652;
    public const int CAMP_UPDATE = 5653;

    [Carries<C2SBannerList, S2CBannerList>] public const int BANNER_LIST = 5701;

    /// <summary>
    /// 5801 and 5802 are bare; the notice classes are found by name only.
    /// </summary>
    public const int NOTICE_GET_LIST = 5801;
    public const int NOTICE_NEW_NOTICE_PUSH = 5802;

    public const int TICKNEWS_GET_LIST = 5901;
    public const int TICKNEWS_NEW_TICKNEWS_PUSH = 5902;

    /// <summary>
    /// The constants of this mode begin with MULTIVERSE or MULTEVERSE, so a filter by name needs
    /// both. A range of 6001 to 6038 covers them all, with gaps such as 6003 and 6018 to 6035.
    /// </summary>
    [Carries<C2SGetIntruderList, S2CGetIntruderList>] public const int MULTIVERSE_GET_INTRUDER_LIST = 6001;
    public const int MULTIVERSE_ENTER_INTRUDER = 6002;
    public const int MULTIVERSE_JOIN_INTRUDER = 6004;
    public const int MULTIVERSE_AGREE_JOIN = 6005;
    [Carries<C2SBeginFormation, S2CBeginFormation>] public const int MULTEVERSE_BEGIN_FORMATION = 6006;
    [Carries<C2SUpSpaceShip, S2CUpSpaceShip>] public const int MULTEVERSE_UP_SPACESHIP = 6007;
    [Carries<C2SPrepare, S2CPrepare>] public const int MULTEVERSE_PREPARE = 6008;
    [Carries<C2SChooseSpaceship, S2CChooseSpaceship>] public const int MULTEVERSE_CHOOSE_SPACESHIP = 6009;
    [Carries<C2SBeginFight, S2CBeginFight>] public const int MULTEVERSE_BEGIN_FIGHT = 6010;
    [Carries<C2SGetStageReward, S2CGetStageReward>] public const int MULTIVERSE_GET_STAGE_REWARD = 6014;
    [Carries<C2SSetShowTag, S2CSetShowTag>] public const int MULTIVERSE_SET_SHOW_TAG = 6016;
    [Carries<C2SFinishSettle, S2CFinishSettle>] public const int MULTIVERSE_FINISH_SETTLE = 6017;
    /// <summary>
    /// Three pushes, numbered far above the requests. 6036 and 6037 both have a class with just one
    /// MFormation, so they decode alike and only the id distinguishes them; 6038 reports a single
    /// slot.
    /// </summary>
    [Carries<S2CFormationPush>] public const int MULTEVERSE_FORMATION_PUSH = 6036;
    [Carries<S2CFormationChangePush>] public const int MULTEVERSE_FORMATION_CHANGE_PUSH = 6037;
    [Carries<S2CPrepareChangePush>] public const int MULTEVERSE_PREPARE_CHANGE_PUSH = 6038;

    [Carries<C2SEnterBigMap, S2CEnterBigMap>] public const int REPRISAL_ENTER_BIGMAP = 6101;
    public const int REPRISAL_UPDATE_BUFFLIST_PUSH = 6102;
    /// <summary>
    /// Separate from MULTIVERSE_SET_SHOW_TAG (6016), whose class is C2SSetShowTag: the tag of each
    /// mode is set with its own class.
    /// </summary>
    [Carries<C2SReprisalSetShowTag, S2CReprisalSetShowTag>] public const int REPRISAL_SET_SHOW_TAG = 6103;
    [Carries<C2SCheckPassReward, S2CCheckPassReward>] public const int REPRISAL_CHECK_PASS_REWARD = 6104;
    /// <summary>
    /// Spelt REPRIAL, in contrast to the REPRISAL of its neighbours, so a filter for the latter
    /// skips 6105.
    /// </summary>
    [Carries<C2SGetOpenInfo, S2CGetOpenInfo>] public const int REPRIAL_GET_OPEN_INFO = 6105;
    /// <summary>
    /// Jumps from 6105 to 6121, which leaves 6106 to 6120 free. 6121 and 6122 have server classes,
    /// 6123 is bare.
    /// </summary>
    [Carries<S2CUpdateBigMap>] public const int REPRISAL_UPDATE_BIGMAP_PUSH = 6121;
    [Carries<S2CUpdateBossData>] public const int REPRISAL_UPDATE_BOSS_PUSH = 6122;
    public const int REPRISAL_UPDATE_GAME_STATE_PUSH = 6123;

    // Device loadouts recommended by players.
    public const int DEVICE_RECOMMEND_GET_LIT = 6500;
    [Carries<C2SDeviceRecommendLike, S2CDeviceRecommendLike>] public const int DEVICE_RECOMMEND_LIKE = 6501;
    [Carries<C2SDeviceRecommendAdd, S2CDeviceRecommendAdd>] public const int DEVICE_RECOMMEND_ADD = 6502;

    /// <summary>
    /// Unlike the LEGION_GVE classes, these have the name of the mode in full: LegionGvg. The ids
    /// run from 6601 to 6630 without a gap. Start, end, fight and update messages are for the
    /// server alone, while what the player does, such as entering or moving a fleet, is a pair.
    /// </summary>
    [Carries<S2CLegionGvgStart>] public const int LEGION_GVG_START = 6601;
    [Carries<C2SLegionGvgEnter, S2CLegionGvgEnter>] public const int LEGION_GVG_ENTER = 6602;
    [Carries<C2SLegionGvgExit, S2CLegionGvgExit>] public const int LEGION_GVG_EXIT = 6603;
    [Carries<S2CLegionGvgUpdateBigMap>] public const int LEGION_GVG_UPDATE_BIG_MAP = 6604;
    [Carries<C2SLegionGvgInnerMapInfo, S2CLegionGvgInnerMapInfo>] public const int LEGION_GVG_INNER_MAP_INFO = 6605;
    [Carries<C2SLegionGvgGetRankInfo, S2CLegionGvgGetRankInfo>] public const int LEGION_GVG_GET_RANK_INFO = 6606;
    [Carries<C2SLegionGvgSettle, S2CLegionGvgSettle>] public const int LEGION_GVG_SETTLE = 6607;
    [Carries<S2CLegionGvgEnd>] public const int LEGION_GVG_END = 6608;
    [Carries<C2SLegionGvgGetLegionBag, S2CLegionGvgGetLegionBag>] public const int LEGION_GVG_GET_LEGION_BAG = 6609;
    /// <summary>
    /// Third variant of the same action: the dungeon uses C2SDispatchFleet (3604), LEGION_GVE uses
    /// C2SLDDispatchFleet (4224). Class and id have to be taken from the same group.
    /// </summary>
    [Carries<C2SLegionGvgDispatchFleet, S2CLegionGvgDispatchFleet>] public const int LEGION_GVG_DISPATCH_FLEET = 6610;
    [Carries<C2SLegionGvgLeaveFleet, S2CLegionGvgLeaveFleet>] public const int LEGION_GVG_LEAVE_FLEET = 6611;
    [Carries<S2CLegionGvgUpdateStellar>] public const int LEGION_GVG_UPDATE_STELLAR = 6612;
    [Carries<C2SLegionGvgBigMapMoveFleet, S2CLegionGvgBigMapMoveFleet>]
    public const int LEGION_GVG_BIG_MAP_MOVE_FLEET = 6613;
    [Carries<C2SLegionGvgMoveFleet, S2CLegionGvgMoveFleet>] public const int LEGION_GVG_MOVE_FLEET = 6614;
    [Carries<C2SLegionGvgLade, S2CLegionGvgLade>] public const int LEGION_GVG_LADE = 6615;
    [Carries<C2SLegionGvgCancelLade, S2CLegionGvgCancelLade>] public const int LEGION_GVG_CANCEL_LADE = 6616;
    [Carries<S2CLegionGvgFightBegin>] public const int LEGION_GVG_FIGHT_BEGIN = 6617;
    [Carries<S2CLegionGvgFightEnd>] public const int LEGION_GVG_FIGHT_END = 6618;
    [Carries<C2SLegionGvgViewOther, S2CLegionGvgViewOther>] public const int LEGION_GVG_VIEW_OTHER = 6619;
    [Carries<C2SLegionGvgSetAutoOption, S2CLegionGvgSetAutoOption>] public const int LEGION_GVG_SET_AUTO_OPTION = 6620;
    [Carries<C2SLegionGvgGetResourcesList, S2CLegionGvgGetResourcesList>]
    public const int LEGION_GVG_GET_RESOURCES_LIST = 6621;
    [Carries<C2SLegionGvgSetBornStellar, S2CLegionGvgSetBornStellar>]
    public const int LEGION_GVG_SET_BORN_STELLAR = 6622;
    [Carries<S2CLegionGvgUpdatePlayerInfo>] public const int LEGION_GVG_UPDATE_PLAYER_INFO = 6623;
    [Carries<S2CLegionGvgFloatRewards>] public const int LEGION_GVG_FLOAT_REWARDS = 6624;
    [Carries<C2SLegionGvgGetFortressInfo, S2CLegionGvgGetFortressInfo>]
    public const int LEGION_GVG_GET_FORTRESS_INFO = 6625;
    [Carries<C2SLegionGvgChallengeFortress, S2CLegionGvgChallengeFortress>]
    public const int LEGION_GVG_CHALLENGE_FORTRESS = 6626;
    [Carries<C2SLegionGvgSetFortressDefenders, S2CLegionGvgSetFortressDefenders>]
    public const int LEGION_GVG_SET_FORTRESS_DEFENDERS = 6627;
    [Carries<S2CLegionGvgUpdateFortress>] public const int LEGION_GVG_UPDATE_FORTRESS = 6628;
    [Carries<C2SLegionGvgGetInfo, S2CLegionGvgGetInfo>] public const int LEGION_GVG_GET_INFO = 6629;
    /// <summary>
    /// Not LEGION_GVG_EXIT (6603): that request is C2SLegionGvgExit, this one
    /// C2SLegionGvgStellarExit. As with all constants here, the compiler copies the value into the
    /// code that uses it, so after renumbering, assemblies that refer to it have to be rebuilt.
    /// </summary>
    [Carries<C2SLegionGvgStellarExit, S2CLegionGvgStellarExit>] public const int LEGION_GVG_STELLAR_EXIT = 6630;
}
