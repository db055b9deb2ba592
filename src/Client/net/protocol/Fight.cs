using ProtoBuf;

namespace PB;

// Battles. Entity ids are unique per battle, -1 means none. Positions are in hundredths of a world unit, times in
// milliseconds of battle time.

public enum FightOverReason { FOR_None = 0, FOR_LeaderExit = 1 }

/// <summary>Type of a battle entity.</summary>
public enum EntityType
{
    /// <summary>
    /// The members ending in End close ranges, so a comparison can find the group of a type.
    /// Orv_Missile = 13 lies between Orv_SpaceshipEnd = 10 and Orv_SkillEnd = 30. New types have to
    /// stay inside their range. The types from Orv_Muzzle = 71 on have no end marker.
    /// </summary>
    Orv_None = 0, Orv_Spaceship = 1, Orv_SelfSpaceship = 2, Orv_Frigate = 3, Orv_Destroyer = 4, Orv_Cruiser = 5,
    Orv_CapitalShip = 6, Orv_SelfSideShip = 7, Orv_Titan = 8, Orv_TestSpaceship = 9, Orv_SpaceshipEnd = 10,
    Orv_Skill = 11, Orv_Bullet = 12, Orv_Missile = 13, Orv_Laser = 14, Orv_Torpedo = 15, Orv_EMP = 16,
    Orv_SelfGain = 17, Orv_AirMine = 18, Orv_Squadron = 19, Orv_ForceField = 20, Orv_WarNetwork = 21, Orv_SkillEnd = 30,
    Orv_Shield = 31, Orv_ShieldEnd = 40, Orv_Element = 41, Orv_Aerolite = 42, Orv_AeroliteArea = 43,
    Orv_ElementEnd = 50, Orv_Drone = 51, Orv_DroneEnd = 60, Orv_ShipboardAircraft = 61, Orv_ShipboardAircraftEnd = 70,
    Orv_Muzzle = 71, Orv_Device = 72, Orv_ShipPart = 73, Orv_Captain = 74, Orv_Emitter = 75, Orv_EmitterMouth = 76,
    Orv_Satellite = 81,
}

/// <summary>Result of a battle, as the server encodes it.</summary>
public enum FightResult { FR_None = 0, FR_Win = 1, FR_Fail = 2, FR_Tie = 3 }

/// <summary>
/// As 0 is FNM_StandAlone, a message without a netting mode reads as a battle that the client
/// simulates. Online battles have to send 1.
/// </summary>
public enum FightNetting { FNM_StandAlone = 0, FNM_Networking = 1 }

/// <summary>Side and control of a ship: 1xx = friend, 2xx = enemy; x01 = player, x02 = computer.</summary>
public enum CampId { FriendPlayer = 101, FriendRobot = 102, EnemyPlayer = 201, EnemyRobot = 202 }

public enum CampSign { CS_1 = 1, CS_2 = 2, CS_3 = 3 }
/// <summary>
/// Has the same numbers as FourDirType, so a cast between the two keeps the direction.
/// </summary>
public enum ShipPart { SP_None = 0, SP_Forward = 1, SP_Back = 2, SP_Left = 3, SP_Right = 4 }

public enum CollisionType
{
    /// <summary>
    /// The numbers differ from those of UnitType and EntityType: a bullet is 3 here, 2 in UnitType
    /// and 12 in EntityType. Map between them by name.
    /// </summary>
    CT_None = 0, CT_ShipPart = 1, CT_Shield = 2, CT_Bullet = 3, CT_Drone = 4, CT_Element = 5, CT_AvoidCollider = 6,
    CT_SPSelectHint = 7, CT_Satellite = 8,
}

public enum DamageMsgType { DMT_Normal = 0, DMT_Critical = 1, DMT_StateText = 2, DMT_Tactics = 3, DMT_Buff = 4 }

public enum DamageMsgState
{
    DMS_None = 0, DMS_Evade = 1, DMS_Immune = 2, DMS_UnWeapon = 3, DMS_InWeapon = 4, DMS_Fire = 5,
}

/// <summary>Type of a battle. Values from 900 to 999 are replays.</summary>
public enum FightType
{
    /// <summary>
    /// Test for a replay with the range 900 to 999, so that replay types added later are covered.
    /// The enum has no 0, hence a missing type matches no member.
    /// </summary>
    Guide = 1, PVE = 2, PVP = 3, Arena = 4, UltraChallenge = 5, Multiverse = 6, Test = 101, DeviceShow = 102,
    LOG_DUNGEON = 901, LOG_LEGION_GVE = 902, LOG_REPRISAL = 903,
}

public enum OperateType
{
    /// <summary>
    /// Starts at 1, so a command whose type was never set matches no operation.
    /// </summary>
    MoveTo = 1, CastSkill = 2, AimTarget = 3, Revive = 4, Join = 5, Retreat = 6, ForceRetreat = 7,
}

/// <summary>Reason why an operation was rejected. Values from 0 are successes.</summary>
public enum OperateError
{
    /// <summary>
    /// Test for failure with a value below 0. The numbers in names such as SkillBuff201Error aren't
    /// the values: that one is -2.
    /// </summary>
    OperateSuccess = 0, SkillCdError = -1, SkillBuff201Error = -2, SkillBuff202Error = -3, DeviceNotHaveTimes = -4,
    DeviceNotFoundMuzzle = -5, DeviceNotFound = -6, MuzzleNotFound = -7, SkillBuff206Error = -8,
}

/// <summary>
/// Separate numbering from CollisionType and EntityType, so don't cast between them.
/// </summary>
public enum UnitType { Ship = 1, Bullet = 2, Element = 3 }

public enum SkillType
{
    ST_None = 0, ST_Bullet = 1, ST_Torpedo = 2, ST_Missile = 3, ST_EnergyCannon = 4, ST_Laser = 5, ST_MainArtillery = 6,
    ST_Teleport = 7, ST_Buff = 8, ST_EMP = 9, ST_SweepLaser = 10, ST_ForceField = 11, ST_Satellite = 12,
    ST_AirMine = 13, ST_Flamethrower = 14,
}

public enum DamageCalcType
{
    DCT_None = 0, DCT_Constant = 1, DCT_Random = 2, DCT_DisDesc = 3, DCT_DisAsc = 4, DCT_EnergyDesc = 5,
    DCT_EnergyAsc = 6, DCT_HpDesc = 7, DCT_HpAsc = 8,
}

/// <summary>
/// Matches ShipPart number by number, but not MeetEnemyType, where left is 2 instead of 3.
/// </summary>
public enum FourDirType { FDT_None = 0, FDT_Forward = 1, FDT_Back = 2, FDT_Left = 3, FDT_Right = 4 }
public enum MovePathType { MPT_None = 0, MPT_SetByMotionSM = 1, MPT_MoveToSpecifiedPos = 2, MPT_FollowPath = 3 }

public enum MissionType
{
    /// <summary>
    /// The values form two blocks, from 1001 and from 2002, with gaps in the second. The messages
    /// that end a battle store them as int.
    /// </summary>
    MT_None = 0, MT_TimeEnd = 1001, MT_KillAll = 1002, MT_KillShip = 1003, MT_SaveShip = 1004, MT_ShipArrive = 1005,
    MT_PlayerShipArrive = 1006, MT_TimeEndAndKillShip = 1007, MT_KillShipAll = 1008, MT_PlayerAllDead = 2002,
    MT_ShipBeKilled = 2004, MT_EnemyArrive = 2005,
}

public enum FightConditionType
{
    FCT_None = 0, FCT_Interval = 1, FCT_EnemyShipLess = 2, FCT_ShipArrive = 3, FCT_KillShip = 4,
    FCT_PlayerShipArrive = 5, FCT_BeginTimeInterval = 6, FCT_PlayerShipLess = 7,
}

public enum PathPointType { PPT_None = 0, PPT_Normal = 1, PPT_Rotate = 2, PPT_Back = 3 }
/// <summary>
/// Has no value for back, so left and right are one lower than in ShipPart and FourDirType. A cast
/// would turn left (2) into back.
/// </summary>
public enum MeetEnemyType { MET_None = 0, MET_Forward = 1, MET_Left = 2, MET_Right = 3 }

/// <summary>Data shared by all battle entities.</summary>
[ProtoContract]
public sealed class FightObject : Extensible
{
    /// <summary>For a ship, the player's role id. For drones, satellites and devices, the entity id of their ship.</summary>
    [ProtoMember(1)] public long ownerId;
    /// <summary>
    /// Unique within one battle only, so don't keep it as a key after the battle. Messages refer to
    /// the object by this id.
    /// </summary>
    [ProtoMember(2)] public int entityId;
    [ProtoMember(3)] public int defineId;
    /// <summary>
    /// In hundredths of a world unit: 1234 stands for 12.34. Null if it wasn't sent.
    /// </summary>
    [ProtoMember(4)] public XYZPos? pos;
    [ProtoMember(5)] public XYZPos? direction;
    /// <summary>Side and control of the object: a value of <see cref="CampId"/>.</summary>
    [ProtoMember(6)] public int campId;
    /// <summary>
    /// False if missing, so a visible object has to be sent with true.
    /// </summary>
    [ProtoMember(7)] public bool visible;
    /// <summary>
    /// Types of the namespace PB take precedence over imported ones, so this is the message
    /// Attribute and not System.Attribute.
    /// </summary>
    [ProtoMember(8)] public List<Attribute> attrs = [];
    [ProtoMember(9)] public List<BuffInfo> buffInfo = [];
    [ProtoMember(10)] public List<BuffData> buffData = [];
}

[ProtoContract]
public sealed class DeviceExtra : Extensible
{
    [ProtoMember(1)] public long uid;
    [ProtoMember(2)] public int shapeId;
    [ProtoMember(3)] public long createTime;
    [ProtoMember(4)] public int level;
    /// <summary>
    /// A long id, unlike the ship's entity id in the battle, which is an int.
    /// </summary>
    [ProtoMember(5)] public long spaceshipId;
    [ProtoMember(6)] public int gridId;
    [ProtoMember(7)] public List<BuffInfo> buffs = [];
}

[ProtoContract]
public sealed class FightDevice : Extensible
{
    /// <summary>
    /// The @ is needed because base is a C# keyword. Null if missing, so check it before reading
    /// the entity id.
    /// </summary>
    [ProtoMember(1)] public FightObject? @base;
    [ProtoMember(2)] public DeviceExtra? extra;
    /// <summary>
    /// A point in battle time in milliseconds, not a remaining duration. With a value of 5000, a
    /// device at battle time 3000 has 2000 ms to wait.
    /// </summary>
    [ProtoMember(3)] public long nextUseTime;
    [ProtoMember(4)] public int remainUseNum;
    [ProtoMember(5)] public bool isDroneOwner;
}

[ProtoContract]
public sealed class FightBullet : Extensible
{
    [ProtoMember(1)] public FightObject? @base;
    [ProtoMember(2)] public long createTime;
    /// <summary>
    /// A point in battle time like createTime, so the lifetime is the difference of the two.
    /// </summary>
    [ProtoMember(3)] public long deadTime;
    [ProtoMember(4)] public int turnCount;
    [ProtoMember(5)] public int targetId;
    [ProtoMember(6)] public XYZPos? targetPos;
    [ProtoMember(7)] public int mouthIndex;
    [ProtoMember(8)] public int bulletIndex;
    [ProtoMember(9)] public bool isRelay;
    [ProtoMember(10)] public int emitterId;
    /// <summary>
    /// Bullets can contain bullets, so code that registers or removes them has to recurse. The
    /// structure must be a tree, because a cycle can't be serialised.
    /// </summary>
    [ProtoMember(11)] public List<FightBullet> child = [];
}

[ProtoContract]
public sealed class FightMuzzle : Extensible
{
    [ProtoMember(1)] public int entityId;
}

[ProtoContract]
public sealed class FightShield : Extensible
{
    [ProtoMember(1)] public FightObject? @base;
    /// <summary>
    /// In milliseconds of battle time. FunctionBuff.expires uses server time instead, so the two
    /// can't be compared.
    /// </summary>
    [ProtoMember(2)] public long expires;
}

[ProtoContract]
public sealed class FightDrone : Extensible
{
    [ProtoMember(1)] public FightObject? @base;
    [ProtoMember(2)] public int deviceId;
    [ProtoMember(3)] public int gridId;
    /// <summary>
    /// Complete data of the device. It can be null while deviceId is set, so use the id for a
    /// lookup and don't rely on the object.
    /// </summary>
    [ProtoMember(4)] public FightDevice? device;
    [ProtoMember(5)] public FightMuzzle? muzzle;
    [ProtoMember(6)] public int autoAttack;
    [ProtoMember(7)] public bool isDivide;
    [ProtoMember(8)] public XYZPos? dividePos;
    /// <summary>
    /// A duration, while recycleTime is a point in battle time.
    /// </summary>
    [ProtoMember(9)] public int divideLifeTime;
    [ProtoMember(10)] public long recycleTime;
}

[ProtoContract]
public sealed class FightSatellite : Extensible
{
    /// <summary>
    /// The first five members have the numbers and types of FightDrone, but 6 and 7 differ. Both
    /// layouts use plain integers there, so reading one message as the other would give wrong
    /// values without an error.
    /// </summary>
    [ProtoMember(1)] public FightObject? @base;
    [ProtoMember(2)] public int deviceId;
    [ProtoMember(3)] public int gridId;
    [ProtoMember(4)] public FightDevice? device;
    [ProtoMember(5)] public FightMuzzle? muzzle;
    [ProtoMember(6)] public long createTime;
    [ProtoMember(7)] public long deadTime;
}

[ProtoContract]
public sealed class FightShipPart : Extensible
{
    [ProtoMember(1)] public int entityId;
    /// <summary>
    /// SP_None if missing.
    /// </summary>
    [ProtoMember(2)] public ShipPart part;
}

[ProtoContract]
public sealed class FightCaptain : Extensible
{
    [ProtoMember(1)] public FightObject? @base;
    [ProtoMember(2)] public int star;
    [ProtoMember(3)] public int level;
    [ProtoMember(4)] public int skillGroupId;
    [ProtoMember(5)] public int posId;
    [ProtoMember(6)] public int skin;
}

[ProtoContract]
public sealed class ShipExtra : Extensible
{
    /// <summary>
    /// In battle time, as are the other times of a battle, while the lists that follow describe the
    /// ship's equipment and crew.
    /// </summary>
    [ProtoMember(1)] public long createTime;
    [ProtoMember(2)] public List<LayerGrid> layerGrid = [];
    [ProtoMember(3)] public List<RefitEntry> refitEntry = [];
    [ProtoMember(4)] public List<CaptainPos> captainPos = [];
    [ProtoMember(5)] public List<SubsystemInfo> subsystem = [];
    [ProtoMember(6)] public List<Character> character = [];
}

[ProtoContract]
public sealed class FightShip : Extensible
{
    /// <summary>
    /// Contains the entity id used during the battle. uid below is a long of its own and is what
    /// ShipEndData and ShipHpInfo also carry, so don't mix the two when looking up a ship.
    /// </summary>
    [ProtoMember(1)] public FightObject? @base;
    [ProtoMember(2)] public ShipExtra? extra;
    [ProtoMember(3)] public long uid;
    [ProtoMember(4)] public string? name;
    [ProtoMember(5)] public int level;
    [ProtoMember(6)] public List<FightShipPart> part = [];
    [ProtoMember(7)] public List<FightDevice> device = [];
    [ProtoMember(8)] public List<FightDrone> drone = [];
    [ProtoMember(9)] public List<FightMuzzle> muzzle = [];
    [ProtoMember(10)] public List<FightCaptain> captain = [];
    /// <summary>
    /// Null if the ship has no shield data. S2CTurnOnShield can deliver a FightShield later.
    /// </summary>
    [ProtoMember(11)] public FightShield? shield;
    [ProtoMember(12)] public int groupId;
    [ProtoMember(13)] public int groupOrder;
    [ProtoMember(14)] public bool selfDiscipline;
    [ProtoMember(15)] public bool isBoos;
}

[ProtoContract]
public sealed class FightElement : Extensible
{
    /// <summary>
    /// Null if missing, and with it the id, position and attributes of the element.
    /// </summary>
    [ProtoMember(1)] public FightObject? @base;
    [ProtoMember(2)] public int generateTime;
}

[ProtoContract]
public sealed class FightUnit : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long playerId;
    [ProtoMember(2, IsRequired = true)] public UnitType type;
    /// <summary>
    /// Optional, while playerId and type are written even at 0. If it is left out it reads as 0,
    /// not as -1.
    /// </summary>
    [ProtoMember(3)] public int entityId;
    [ProtoMember(4)] public int defineId;
    [ProtoMember(5)] public int campId;
}

[ProtoContract]
public sealed class FightPlayer : Extensible
{
    /// <summary>
    /// A SimplePlayer, not a FightObject as in the other battle types. The side is therefore a
    /// member of FightPlayer itself.
    /// </summary>
    [ProtoMember(1)] public SimplePlayer? @base;
    /// <summary>Side and control: a value of <see cref="CampId"/>.</summary>
    [ProtoMember(2)] public int campId;
    [ProtoMember(3)] public bool isLeader;
    [ProtoMember(4)] public int damage;
    [ProtoMember(5)] public bool isMvp;
}

[ProtoContract]
public sealed class SyncData : Extensible
{
    /// <summary>
    /// Used in both directions: the client sends one SyncData per message, the server a list. Empty
    /// lists aren't written, so a missing kind of object can't be told from one without entries.
    /// </summary>
    [ProtoMember(1)] public int index;
    [ProtoMember(2)] public List<FightOperate> operate = [];
    [ProtoMember(3)] public List<FightShip> ship = [];
    [ProtoMember(4)] public List<FightBullet> bullet = [];
    [ProtoMember(5)] public List<FightElement> element = [];
}

/// <summary>Command to a ship or device. Unused entity ids are -1.</summary>
[ProtoContract]
public sealed class FightOperate : Extensible
{
    [ProtoMember(1, IsRequired = true)] public OperateType type;
    /// <summary>Entity id that executes the command: the device for a skill, otherwise the ship.</summary>
    [ProtoMember(2)] public int mId;
    /// <summary>
    /// Set it to -1 explicitly if the command has no target. A new object starts with 0, which
    /// isn't the value for none.
    /// </summary>
    [ProtoMember(3)] public int tId;
    [ProtoMember(4)] public int muzzleId;
    [ProtoMember(5)] public XYZPos? pos;
    [ProtoMember(6)] public FightPlayer? player;
    /// <summary>
    /// Number 7 is the outcome in OperateResult, although the first six members of both messages
    /// agree. A command can't be read as a result.
    /// </summary>
    [ProtoMember(7)] public int skillStage2;
}

[ProtoContract]
public sealed class FightForceField : Extensible
{
    /// <summary>
    /// An entity id as int, while FightObject.ownerId is a long because it can also hold a role id.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int ownerId;
    [ProtoMember(2, IsRequired = true)] public long createTime;
}

[ProtoContract]
public sealed class OperateResult : Extensible
{
    [ProtoMember(1, IsRequired = true)] public OperateType type;
    /// <summary>Entity id that executes the command: the device for a skill, otherwise the ship.</summary>
    [ProtoMember(2)] public int mId;
    /// <summary>
    /// Repeated from the command together with type and mId, so that a result can be matched to its
    /// command without relying on the order of the list.
    /// </summary>
    [ProtoMember(3)] public int tId;
    [ProtoMember(4)] public int muzzleId;
    [ProtoMember(5)] public XYZPos? pos;
    [ProtoMember(6)] public FightPlayer? player;
    /// <summary>Outcome of the command: a value of <see cref="OperateError"/>.</summary>
    [ProtoMember(7)] public int state;
    /// <summary>
    /// Objects that came into being through the command, in three lists by kind. They are empty and
    /// never null after reading, so they can be iterated without a check.
    /// </summary>
    [ProtoMember(8)] public List<FightBullet> bullets = [];
    [ProtoMember(9)] public List<FightSatellite> satellite = [];
    [ProtoMember(10)] public List<FightDrone> drone = [];
}

[ProtoContract]
public sealed class TestShip : Extensible
{
    [ProtoMember(1)] public long uid;
    [ProtoMember(2)] public int defineId;
}

/// <summary>Hit points of a target after it was hit.</summary>
[ProtoContract]
public sealed class SkillHitItem : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    /// <summary>Remaining hit points of the target, never negative.</summary>
    [ProtoMember(2, IsRequired = true)] public int value;
    /// <summary>Hit points that the hit has cost.</summary>
    [ProtoMember(3, IsRequired = true)] public int damage;
}

/// <summary>
/// Negative values end a mission without success, 0 is still open and 1 is done. Test for MS_Doned,
/// not for "not 0", which would count failures as well.
/// </summary>
public enum MissionState { MS_Removed = -2, MS_Failed = -1, MS_Undone = 0, MS_Doned = 1 }

[ProtoContract]
public sealed class Mission : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int index;
    [ProtoMember(2, IsRequired = true)] public MissionType type;
    [ProtoMember(3, IsRequired = true)] public int schedule;
    /// <summary>
    /// Required, so MS_Undone is written although it is 0.
    /// </summary>
    [ProtoMember(4, IsRequired = true)] public MissionState state;
}

[ProtoContract]
public sealed class UltraChallengeSettle : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int myRank;
    [ProtoMember(2, IsRequired = true)] public long myScore;
    /// <summary>
    /// Null if there is no other player. otherRank and otherMaxScore then read as 0 and mean
    /// nothing.
    /// </summary>
    [ProtoMember(3)] public SimplePlayer? otherPlayer;
    [ProtoMember(4)] public int otherRank;
    [ProtoMember(5)] public long otherMaxScore;
    [ProtoMember(6)] public long hurt;
    [ProtoMember(7)] public long hurtScore;
    [ProtoMember(8)] public int fightTime;
    [ProtoMember(9)] public long fightTimeScore;
    [ProtoMember(10)] public int lastTime;
    [ProtoMember(11)] public long lastTimeScore;
    [ProtoMember(12)] public long moreThranMax;
}

[ProtoContract]
public sealed class OnlineArenaFightResult : Extensible
{
    /// <summary>
    /// An int of its own and not declared as FightResult, so don't assume that the numbers agree.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int vectory;
    [ProtoMember(2, IsRequired = true)] public int score;
    [ProtoMember(3, IsRequired = true)] public int upScore;
    [ProtoMember(4, IsRequired = true)] public int daibi;
    [ProtoMember(5)] public List<AwardItem> award = [];
}

/// <summary>The client that controls the ships of disconnected players.</summary>
[ProtoContract]
public sealed class Master : Extensible
{
    /// <summary>Role id of the player whose client controls the ships.</summary>
    [ProtoMember(1)] public long masterId;
    /// <summary>Role ids of the disconnected players.</summary>
    [ProtoMember(2)] public List<long> offlineId = [];
}

/// <summary>Drones and other objects in flight when a player returns to a running battle.</summary>
[ProtoContract]
public sealed class ReenterData : Extensible
{
    /// <summary>
    /// Three lists for separate kinds of object. The ships aren't among them; they are in
    /// S2CFightEnter.ship.
    /// </summary>
    [ProtoMember(1)] public List<FightDrone> drone = [];
    [ProtoMember(2)] public List<FightBullet> bullet = [];
    [ProtoMember(3)] public List<FightSatellite> satellite = [];
}

[ProtoContract]
public sealed class C2SFightEnter : Extensible
{
    [ProtoMember(1)] public FightType fightType;
    [ProtoMember(2)] public int battleId;
    [ProtoMember(3)] public int fleetId;
    /// <summary>
    /// Null except when a ship is given here by its uid and defineId.
    /// </summary>
    [ProtoMember(4)] public TestShip? testShip;
    /// <summary>Device to show in a preview battle.</summary>
    [ProtoMember(5)] public int deviceId;
    /// <summary>
    /// A value of FightNetting as int. Left out at 0, which means that the client simulates the
    /// battle.
    /// </summary>
    [ProtoMember(6)] public int nettingMode;
    [ProtoMember(7)] public long eventId;
    [ProtoMember(8)] public bool isEntrust;
}

[ProtoContract]
public sealed class S2CFightEnter : Extensible
{
    [ProtoMember(1)] public FightType fightType;
    [ProtoMember(2)] public int battleId;
    [ProtoMember(3)] public int fleetId;
    [ProtoMember(4)] public long roomId;
    /// <summary>
    /// Separate from the KCP address below. Null if it wasn't sent, with the port at 0.
    /// </summary>
    [ProtoMember(5)] public string? udpHost;
    [ProtoMember(6)] public int udpPort;
    /// <summary>Address of the KCP channel in online battles.</summary>
    [ProtoMember(7)] public string? kcpHost;
    [ProtoMember(8)] public int kcpPort;
    [ProtoMember(9)] public int kcpConv;
    [ProtoMember(10)] public List<FightPlayer> player = [];
    /// <summary>
    /// Starting state of the ships. Each brings its devices, drones and captains nested inside, and
    /// their entity ids are needed to resolve the ids in later messages.
    /// </summary>
    [ProtoMember(11)] public List<FightShip> ship = [];
    [ProtoMember(12)] public List<FightElement> element = [];
    /// <summary>First entity id that the client may assign in a battle it simulates itself.</summary>
    [ProtoMember(13)] public int maxEntityId;
    /// <summary>Value of <see cref="FightNetting"/>: online, or simulated by the client.</summary>
    [ProtoMember(14)] public int nettingMode;
    [ProtoMember(15)] public List<Mission> mission = [];
    /// <summary>
    /// The counterpart of C2SFightEnter.deviceId. It has another number there, 5 instead of 16.
    /// </summary>
    [ProtoMember(16)] public int deviceId;
    [ProtoMember(17)] public long eventId;
    /// <summary>Level of the enemies in a mission that is repeated against stronger ones; 0 otherwise.</summary>
    [ProtoMember(18)] public int eventLevel;
    /// <summary>
    /// Null if no client was put in charge of ships of disconnected players. S2CUpdateMaster can
    /// name one during the battle.
    /// </summary>
    [ProtoMember(19)] public Master? master;
    [ProtoMember(20)] public long leaderId;
    /// <summary>True if the player returns to a running battle. reData contains the objects in flight.</summary>
    [ProtoMember(21)] public bool reenter;
    [ProtoMember(22)] public ReenterData? reData;
    /// <summary>Random seed for replays.</summary>
    [ProtoMember(23)] public int seed;
    /// <summary>
    /// True if the battle was decided without being played. It isn't loaded; entrustOver contains the result.
    /// </summary>
    [ProtoMember(24)] public bool isEntrust;
    /// <summary>
    /// Filled only together with isEntrust, so check the flag before loading anything and take the
    /// result from here.
    /// </summary>
    [ProtoMember(25)] public S2CFightOver? entrustOver;
}

/// <summary>
/// Messages without members have an empty body unless unknown members were kept. The receiver
/// learns what they mean only from the message type outside the body, so the class must not be
/// swapped for another empty one.
/// </summary>
[ProtoContract] public sealed class C2SFightResLoaded : Extensible;
[ProtoContract] public sealed class S2CFightResLoaded : Extensible;
[ProtoContract] public sealed class S2CFightAllResLoaded : Extensible;
[ProtoContract] public sealed class C2SFightPrepared : Extensible;
[ProtoContract] public sealed class S2CFightPrepared : Extensible;

[ProtoContract]
public sealed class S2CFightAllPrepared : Extensible
{
    /// <summary>
    /// Null if missing, so check it before starting a clock from it.
    /// </summary>
    [ProtoMember(1)] public FightTime? fightTime;
}

[ProtoContract]
public sealed class C2SFightEmbattle : Extensible
{
    /// <summary>
    /// Only the changed data of the ships as EntityData, not complete FightShip objects. The ships
    /// are found by their entity id.
    /// </summary>
    [ProtoMember(1)] public List<EntityData> ship = [];
}

[ProtoContract]
public sealed class S2CFightEmbattle : Extensible
{
    [ProtoMember(1)] public List<EntityData> ship = [];
}

[ProtoContract]
public sealed class EntityData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int entityId;
    [ProtoMember(2, IsRequired = true)] public EntityType type;
    /// <summary>
    /// An empty list isn't written, so "no attributes" and "attributes not sent" look the same to
    /// the receiver. The same holds for buffs.
    /// </summary>
    [ProtoMember(3)] public List<Attribute> attrs = [];
    [ProtoMember(4)] public List<BuffData> buffs = [];
    [ProtoMember(5)] public XYZPos? pos;
    [ProtoMember(6)] public XYZPos? dir;
}

[ProtoContract] public sealed class C2SFightReady : Extensible;
[ProtoContract] public sealed class S2CFightReady : Extensible;

[ProtoContract]
public sealed class S2CFightStart : Extensible
{
    /// <summary>
    /// A single SyncData, while S2CFightSync brings a list of them.
    /// </summary>
    [ProtoMember(1)] public SyncData? data;
}

/// <summary>Target that a ship has locked on to.</summary>
[ProtoContract]
public sealed class LockTarget : Extensible
{
    [ProtoMember(1)] public int entityId;
    /// <summary>
    /// -1 for no target. It must be set explicitly, since a value left out reads as 0.
    /// </summary>
    [ProtoMember(2)] public int targetId;
    [ProtoMember(3)] public bool isForce;
}

[ProtoContract]
public sealed class C2SFightLockTarget : Extensible
{
    [ProtoMember(1)] public List<LockTarget> lockTarget = [];
}

[ProtoContract]
public sealed class S2CFightLockTarget : Extensible
{
    [ProtoMember(1)] public List<LockTarget> lockTarget = [];
}

[ProtoContract]
public sealed class C2SFightOperate : Extensible
{
    /// <summary>
    /// Several commands can travel in one message. S2CFightOperate answers with a list of results.
    /// </summary>
    [ProtoMember(1)] public List<FightOperate> operate = [];
}

[ProtoContract]
public sealed class S2CFightOperate : Extensible
{
    /// <summary>
    /// Check the state of each result, since the commands of one message can succeed and fail
    /// independently.
    /// </summary>
    [ProtoMember(1)] public List<OperateResult> results = [];
}

/// <summary>State of a ship at the end of a battle.</summary>
[ProtoContract]
public sealed class ShipEndData : Extensible
{
    [ProtoMember(1)] public long ownerId;
    [ProtoMember(2)] public long uid;
    [ProtoMember(3)] public string? name;
    /// <summary>
    /// Valid only in the battle that has just ended. uid is the id to use for the ship outside it.
    /// </summary>
    [ProtoMember(4)] public int entityId;
    [ProtoMember(5)] public int defineId;
    [ProtoMember(6)] public int enemyId;
    [ProtoMember(7)] public int level;
    [ProtoMember(8)] public int campId;
    /// <summary>
    /// Left out at 0, so a destroyed ship reads back as 0, the same as one for which nothing was
    /// filled in.
    /// </summary>
    [ProtoMember(9)] public int curHp;
    [ProtoMember(10)] public int maxHp;
    [ProtoMember(11)] public int totalDamage;
    [ProtoMember(12)] public int maxDamage;
    [ProtoMember(13)] public int battleTime;
    [ProtoMember(14)] public int killNum;
    [ProtoMember(15)] public List<Attribute> attrs = [];
}

[ProtoContract]
public sealed class C2SFightSync : Extensible
{
    /// <summary>
    /// One SyncData per message, although the server's message can bundle several.
    /// </summary>
    [ProtoMember(1)] public SyncData? data;
}

[ProtoContract]
public sealed class S2CFightSync : Extensible
{
    [ProtoMember(1)] public List<SyncData> data = [];
}

/// <summary>Hit detected by the client, to be evaluated by the server.</summary>
[ProtoContract]
public sealed class HitTargetRequest : Extensible
{
    /// <summary>
    /// The first six members agree with HitTargetResult in number and type. Number 7 is a count
    /// here and a flag there, so keep both classes in step only up to 6.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int atkShipId;
    [ProtoMember(2, IsRequired = true)] public int targetId;
    [ProtoMember(3, IsRequired = true)] public int skillId;
    [ProtoMember(4, IsRequired = true)] public CollisionType collisionType;
    [ProtoMember(5, IsRequired = true)] public ShipPart hitPart;
    /// <summary>For a shield, relative to the target. For a ship part, zero. Otherwise a world position.</summary>
    [ProtoMember(6, IsRequired = true)] public XYZPos hitPos = null!;
    [ProtoMember(7)] public int childFightBulletNum;
}

[ProtoContract]
public sealed class HitTargetResult : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int atkShipId;
    [ProtoMember(2, IsRequired = true)] public int targetId;
    [ProtoMember(3, IsRequired = true)] public int skillId;
    [ProtoMember(4, IsRequired = true)] public CollisionType collisionType;
    [ProtoMember(5, IsRequired = true)] public ShipPart hitPart;
    /// <summary>
    /// null! only silences the compiler. The member is null until it is set or read from a message.
    /// </summary>
    [ProtoMember(6, IsRequired = true)] public XYZPos hitPos = null!;
    [ProtoMember(7, IsRequired = true)] public bool isRestrict;
    /// <summary>
    /// Required, so false is written too. It comes with the result and needn't be derived from the
    /// remaining hit points in hitItem.
    /// </summary>
    [ProtoMember(8, IsRequired = true)] public bool isDead;
    [ProtoMember(9, IsRequired = true)] public DamageMsgType damageMsgType;
    /// <summary>
    /// One hit can change several entries. A target that falls from 100 to 70 has value 70 and
    /// damage 30, so set the hit points to value and don't subtract damage again.
    /// </summary>
    [ProtoMember(10)] public List<SkillHitItem> hitItem = [];
    /// <summary>
    /// New drones that the hit produced, with their own entity ids. They have to be registered
    /// before later messages refer to them.
    /// </summary>
    [ProtoMember(11)] public List<FightDrone> dividedDrone = [];
}

[ProtoContract]
public sealed class C2SFightHitTarget : Extensible
{
    [ProtoMember(1)] public List<HitTargetRequest> request = [];
}

[ProtoContract]
public sealed class S2CFightHitTarget : Extensible
{
    [ProtoMember(1)] public List<HitTargetResult> result = [];
}

/// <summary>Position and speed of a ship, sent frequently.</summary>
[ProtoContract]
public sealed class RapidData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int entityId;
    /// <summary>
    /// In hundredths of a world unit, while speed is in ten-thousandths. A speed of 1.23456 is sent
    /// as 12346, a coordinate of 1.23 as 123.
    /// </summary>
    [ProtoMember(2)] public XYZPos? pos;
    [ProtoMember(3)] public XYZPos? dir;
    /// <summary>Speed in ten-thousandths of a world unit per second, rounded up.</summary>
    [ProtoMember(4)] public int speed;
    /// <summary>
    /// Reads as 0 if left out, so a ship without a target has to send -1.
    /// </summary>
    [ProtoMember(5)] public int lockedTargetId;
}

[ProtoContract]
public sealed class C2SFightUpRapidData : Extensible
{
    [ProtoMember(1)] public List<RapidData> rapidData = [];
}

[ProtoContract]
public sealed class S2CFightUpRapidData : Extensible
{
    [ProtoMember(1)] public List<RapidData> rapidData = [];
}

[ProtoContract]
public sealed class S2CFightUpdateMissions : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int battleId;
    /// <summary>
    /// Each entry names its mission by index, so the list may contain just some of them.
    /// </summary>
    [ProtoMember(2)] public List<Mission> mission = [];
}

/// <summary>Current time of a battle and the limits of its stages, in milliseconds.</summary>
[ProtoContract]
public sealed class FightTime : Extensible
{
    /// <summary>
    /// The reference for the three limits. With currentTime 2000 and readyEndTime 5000, 3000 ms are
    /// left; after the limit the difference is negative.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public long currentTime;
    [ProtoMember(2, IsRequired = true)] public long readyEndTime;
    [ProtoMember(3, IsRequired = true)] public long startTime;
    [ProtoMember(4, IsRequired = true)] public long finishTime;
}

/// <summary>Request to slow down or pause the battle.</summary>
[ProtoContract]
public sealed class C2SFightTimeScale : Extensible
{
    /// <summary>Time scale in ten-thousandths: 10000 is normal speed, 0 pauses.</summary>
    [ProtoMember(1, IsRequired = true)] public int scale;
}

[ProtoContract]
public sealed class S2CFightTimeScale : Extensible
{
    /// <summary>Time scale in ten-thousandths: 10000 is normal speed, 0 pauses.</summary>
    [ProtoMember(1, IsRequired = true)] public int scale;
    /// <summary>
    /// Comes along so that the receiver gets the battle time together with the new scale. null!
    /// only silences the compiler.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public FightTime fightTime = null!;
}

/// <summary>
/// Carries no time itself. The time comes in the answer, S2CFightTimeSync.
/// </summary>
[ProtoContract] public sealed class C2SFightTimeSync : Extensible;

[ProtoContract]
public sealed class S2CFightTimeSync : Extensible
{
    [ProtoMember(1)] public FightTime? fightTime;
}

/// <summary>
/// Collision of two ships: the prefix i marks the ship that rammed, p the one that was hit. The result message uses other
/// field numbers.
/// </summary>
[ProtoContract]
public sealed class ShipCollideRequest : Extensible
{
    /// <summary>
    /// The members with i and p each need their own ship, part, type, point, direction and speed.
    /// Swapping the prefixes would reverse who rammed whom.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int iShipId;
    [ProtoMember(2, IsRequired = true)] public ShipPart iShipPart;
    [ProtoMember(3, IsRequired = true)] public CollisionType iCollisionType;
    /// <summary>
    /// This and the other points have no initial value despite null!, so each has to be set before
    /// sending.
    /// </summary>
    [ProtoMember(4, IsRequired = true)] public XYZPos iPoint = null!;
    [ProtoMember(5, IsRequired = true)] public XYZPos iDirection = null!;
    [ProtoMember(6, IsRequired = true)] public float iSpeed;
    [ProtoMember(7, IsRequired = true)] public int pShipId;
    [ProtoMember(8, IsRequired = true)] public ShipPart pShipPart;
    [ProtoMember(9, IsRequired = true)] public XYZPos pPoint = null!;
    [ProtoMember(10, IsRequired = true)] public XYZPos pDirection = null!;
    [ProtoMember(11, IsRequired = true)] public float pSpeed;
    [ProtoMember(12, IsRequired = true)] public XYZPos collidePoint = null!;
    /// <summary>
    /// Number 13 although it belongs to the members with p. In ShipCollideResult it is 9, and the
    /// numbers from pPoint to collidePoint move up by one there.
    /// </summary>
    [ProtoMember(13, IsRequired = true)] public CollisionType pCollisionType;
}

/// <summary>Hit points of a ship after a collision.</summary>
[ProtoContract]
public sealed class CollideDamage : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    /// <summary>Remaining hit points of the ship, never negative.</summary>
    [ProtoMember(2, IsRequired = true)] public int value;
    /// <summary>Hit points that the collision has cost.</summary>
    [ProtoMember(3, IsRequired = true)] public int damage;
}

[ProtoContract]
public sealed class ShipCollideResult : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int iShipId;
    [ProtoMember(2, IsRequired = true)] public ShipPart iShipPart;
    [ProtoMember(3, IsRequired = true)] public CollisionType iCollisionType;
    [ProtoMember(4, IsRequired = true)] public XYZPos iPoint = null!;
    [ProtoMember(5, IsRequired = true)] public XYZPos iDirection = null!;
    [ProtoMember(6, IsRequired = true)] public float iSpeed;
    [ProtoMember(7, IsRequired = true)] public int pShipId;
    [ProtoMember(8, IsRequired = true)] public ShipPart pShipPart;
    /// <summary>
    /// Takes number 9, which is pPoint in the request. Copy between the two messages by name and
    /// never by position or number.
    /// </summary>
    [ProtoMember(9, IsRequired = true)] public CollisionType pCollisionType;
    [ProtoMember(10, IsRequired = true)] public XYZPos pPoint = null!;
    [ProtoMember(11, IsRequired = true)] public XYZPos pDirection = null!;
    [ProtoMember(12, IsRequired = true)] public float pSpeed;
    [ProtoMember(13, IsRequired = true)] public XYZPos collidePoint = null!;
    /// <summary>
    /// Damage to the ship that was hit. Apply the remaining hit points from CollideDamage.value
    /// rather than subtracting damage.
    /// </summary>
    [ProtoMember(14)] public List<CollideDamage> pDamage = [];
    [ProtoMember(15, IsRequired = true)] public bool pIsDead;
    [ProtoMember(16)] public string? debugMsg;
}

[ProtoContract]
public sealed class C2SFightShipCollide : Extensible
{
    [ProtoMember(1)] public List<ShipCollideRequest> request = [];
}

[ProtoContract]
public sealed class S2CFightShipCollide : Extensible
{
    [ProtoMember(1)] public List<ShipCollideResult> result = [];
}

[ProtoContract]
public sealed class BuffDamage : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int attackerId;
    [ProtoMember(2, IsRequired = true)] public int targetId;
    [ProtoMember(3, IsRequired = true)] public int buffId;
    [ProtoMember(4, IsRequired = true)] public bool isDead;
    [ProtoMember(5, IsRequired = true)] public int attrId;
    /// <summary>
    /// Comes beside damage, so the value of the attribute and the amount of the loss are two
    /// separate numbers. Don't use one in place of the other.
    /// </summary>
    [ProtoMember(6, IsRequired = true)] public int attrValue;
    [ProtoMember(7, IsRequired = true)] public int damage;
}

[ProtoContract]
public sealed class S2CBuffDamage : Extensible
{
    [ProtoMember(1)] public List<BuffDamage> buffDamage = [];
}

[ProtoContract]
public sealed class C2SFightUpdateEntities : Extensible
{
    /// <summary>
    /// The same entries as in S2CFightUpdateEntities, so one routine can read both. Only the
    /// message type shows the direction.
    /// </summary>
    [ProtoMember(1)] public List<EntityData> entityData = [];
}

[ProtoContract]
public sealed class S2CFightUpdateEntities : Extensible
{
    [ProtoMember(1)] public List<EntityData> entityData = [];
}

[ProtoContract]
public sealed class PathPoint : Extensible
{
    [ProtoMember(1, IsRequired = true)] public PathPointType pathPointType;
    /// <summary>
    /// Position and direction can each be null, so a point may carry just one of them.
    /// </summary>
    [ProtoMember(2)] public XYZPos? pos;
    [ProtoMember(3)] public XYZPos? dir;
}

[ProtoContract]
public sealed class C2SFightUpdateMovePath : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int entityId;
    /// <summary>
    /// The order of the list is the order of the path and is kept on the wire. An empty list can't
    /// be told from a missing one.
    /// </summary>
    [ProtoMember(2)] public List<PathPoint> pathPoints = [];
}

[ProtoContract]
public sealed class S2CFightUpdateMovePath : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int entityId;
    [ProtoMember(2)] public List<PathPoint> pathPoints = [];
}

[ProtoContract]
public sealed class EntityVisibility : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int entityId;
    [ProtoMember(2, IsRequired = true)] public EntityType entityType;
    /// <summary>
    /// Required, so hiding an entity (false) is written as explicitly as showing it.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public bool visible;
}

[ProtoContract]
public sealed class S2CFightShowEntities : Extensible
{
    [ProtoMember(1)] public List<EntityVisibility> entityVisibility = [];
}

/// <summary>Contact of two units: the prefix i marks the active unit, p the one it touched.</summary>
[ProtoContract]
public sealed class ElementCollideRequest : Extensible
{
    /// <summary>
    /// Entity ids of both units. The first four members have the same numbers in
    /// ElementCollideResult, which adds the damage, so here, unlike for ship collisions, the common
    /// part of both layouts agrees.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int iEntityId;
    [ProtoMember(2, IsRequired = true)] public int pEntityId;
    [ProtoMember(3)] public CollisionType pCollisionType;
    [ProtoMember(4)] public ShipPart pShipPart;
}

[ProtoContract]
public sealed class ElementCollideResult : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int iEntityId;
    [ProtoMember(2, IsRequired = true)] public int pEntityId;
    [ProtoMember(3)] public CollisionType pCollisionType;
    [ProtoMember(4)] public ShipPart pShipPart;
    /// <summary>
    /// Empty if the contact cost no hit points, and then pIsDead alone tells whether the unit is
    /// gone.
    /// </summary>
    [ProtoMember(5)] public List<CollideDamage> pDamage = [];
    [ProtoMember(6, IsRequired = true)] public bool pIsDead;
}

[ProtoContract]
public sealed class C2SFightElementCollide : Extensible
{
    [ProtoMember(1)] public List<ElementCollideRequest> request = [];
}

[ProtoContract]
public sealed class S2CFightElementCollide : Extensible
{
    [ProtoMember(1)] public List<ElementCollideResult> result = [];
}

[ProtoContract]
public sealed class S2CFightUpdateDevices : Extensible
{
    [ProtoMember(1)] public List<FightDevice> device = [];
}

[ProtoContract]
public sealed class CharacterTriggerData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public CharacterType type;
    /// <summary>
    /// An int, unlike DeviceExtra.spaceshipId, which is a long. The two don't hold the same kind of
    /// id.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public int spaceshipId;
    [ProtoMember(3)] public int captainId;
    [ProtoMember(4)] public int characterId;
    [ProtoMember(5)] public int effectIndex;
    /// <summary>
    /// Can be empty, so an effect without targets has to be expected.
    /// </summary>
    [ProtoMember(6)] public List<int> targetIds = [];
}

[ProtoContract]
public sealed class S2CTriggerCharacter : Extensible
{
    [ProtoMember(1)] public List<CharacterTriggerData> data = [];
}

[ProtoContract]
public sealed class C2SSelfDiscipline : Extensible
{
    /// <summary>
    /// An int like the entity ids of a battle, not the ship's long uid.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int spaceshipId;
    /// <summary>True to switch the ship to automatic control.</summary>
    [ProtoMember(2, IsRequired = true)] public bool selfDiscipline;
}

[ProtoContract]
public sealed class S2CSelfDiscipline : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int spaceshipId;
    /// <summary>
    /// Required, so switching the automatic control off is written although it is false.
    /// FightShip.selfDiscipline holds the same state when a battle is entered.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public bool selfDiscipline;
}

[ProtoContract]
public sealed class S2CInterruptRetreat : Extensible
{
    /// <summary>
    /// Entity ids of ships, while S2CFightPlayerExit lists players by role id.
    /// </summary>
    [ProtoMember(1)] public List<int> entityIds = [];
}

[ProtoContract]
public sealed class S2CForceRetreat : Extensible
{
    [ProtoMember(1)] public List<int> entityIds = [];
}

[ProtoContract]
public sealed class S2CTurnOnShield : Extensible
{
    [ProtoMember(1)] public List<FightShield> shield = [];
}

public enum SpecialDamageType { SDT_None = 0, SDT_Character = 1 }

[ProtoContract]
public sealed class SpecialDamageData : Extensible
{
    /// <summary>
    /// The members are similar to BuffDamage, but the type stands at 3 and the numbers after it
    /// differ, so the two messages need separate handling.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int attackerId;
    [ProtoMember(2, IsRequired = true)] public int entityId;
    [ProtoMember(3, IsRequired = true)] public SpecialDamageType type;
    [ProtoMember(4, IsRequired = true)] public int attrId;
    [ProtoMember(5, IsRequired = true)] public int attrValue;
    [ProtoMember(6, IsRequired = true)] public int damage;
    /// <summary>
    /// Optional and 0 if missing. Check type for SDT_Character before using it.
    /// </summary>
    [ProtoMember(7)] public int characterId;
    [ProtoMember(8)] public bool isDead;
}

[ProtoContract]
public sealed class S2CSpecialDamage : Extensible
{
    [ProtoMember(1)] public List<SpecialDamageData> damageData = [];
}

[ProtoContract]
public sealed class C2SDroneReturn : Extensible
{
    [ProtoMember(1)] public List<int> droneId = [];
}

/// <summary>
/// Has no members, so unlike S2CDroneFly it doesn't say which drones are concerned. The sender has
/// to remember the ids of its request.
/// </summary>
[ProtoContract] public sealed class S2CDroneReturn : Extensible;

[ProtoContract]
public sealed class C2SDroneFly : Extensible
{
    [ProtoMember(1)] public List<int> droneId = [];
}

[ProtoContract]
public sealed class S2CDroneFly : Extensible
{
    /// <summary>
    /// Uses the same number as in C2SDroneFly, but S2CDroneReturn has no such list.
    /// </summary>
    [ProtoMember(1)] public List<int> droneId = [];
}

[ProtoContract]
public sealed class S2CUpdateMaster : Extensible
{
    /// <summary>
    /// Replaces the assignment from S2CFightEnter.master. Null until it is set, in spite of null!.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public Master master = null!;
}

[ProtoContract]
public sealed class S2CFightPlayerExit : Extensible
{
    [ProtoMember(1)] public List<long> roleId = [];
}

[ProtoContract]
public sealed class ShipHpInfo : Extensible
{
    /// <summary>
    /// The long uid, because the entity ids end with the battle. hp is required and therefore
    /// written even at 0.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public long uid;
    [ProtoMember(2, IsRequired = true)] public int hp;
}

/// <summary>
/// Has no members, so the client can't select ships. S2CFightOver.canRestoreShipHp tells whether
/// the request is possible and S2CRestoreShipHp whether it succeeded.
/// </summary>
[ProtoContract] public sealed class C2SRestoreShipHp : Extensible;

[ProtoContract]
public sealed class S2CRestoreShipHp : Extensible
{
    [ProtoMember(1, IsRequired = true)] public bool success;
}

[ProtoContract]
public sealed class C2SDestroyEntities : Extensible
{
    /// <summary>
    /// Ids only. Type and data of the entities have to be known to the receiver already.
    /// </summary>
    [ProtoMember(1)] public List<int> entityId = [];
}

/// <summary>Result of a battle that the client simulated itself.</summary>
[ProtoContract]
public sealed class C2SFightOver : Extensible
{
    /// <summary>-1 = none, 0 = draw, 1 = victory, 2 = defeat. Not the values of <see cref="FightResult"/>.</summary>
    [ProtoMember(1)] public int winner;
    /// <summary>
    /// In milliseconds of battle time, so it is independent of the wall clock while the battle is
    /// slowed down or paused.
    /// </summary>
    [ProtoMember(2)] public int useTime;
    /// <summary>Type of the mission that decided the battle (MissionType).</summary>
    [ProtoMember(3)] public int lastMissionType;
    [ProtoMember(4)] public int endCameraTargetEI;
    [ProtoMember(5)] public List<ShipEndData> shipEndData = [];
}

[ProtoContract]
public sealed class S2CFightOver : Extensible
{
    /// <summary>
    /// FOR_None if missing. leaderId has a meaning only with FOR_LeaderExit.
    /// </summary>
    [ProtoMember(1)] public FightOverReason reason;
    [ProtoMember(2)] public List<FightPlayer> fightPlayer = [];
    /// <summary>
    /// The server encodes results as FightResult, so convert between this and C2SFightOver.winner:
    /// a draw is 3 here and 0 there, none is 0 here and -1 there. Victory (1) and defeat (2) agree.
    /// </summary>
    [ProtoMember(3)] public int winner;
    [ProtoMember(4)] public int useTime;
    /// <summary>
    /// A value of MissionType as int, so a comparison needs a cast. 0 means MT_None.
    /// </summary>
    [ProtoMember(5)] public int lastMissionType;
    [ProtoMember(6)] public int endCameraTargetEI;
    [ProtoMember(7)] public List<ShipEndData> shipEndData = [];
    [ProtoMember(8)] public List<AwardItem> awardItem = [];
    [ProtoMember(9)] public List<AwardItem> extraAward = [];
    /// <summary>
    /// This member and arenaData are null unless the battle brings such a settlement, so check for
    /// null instead of deriving it from the type of battle.
    /// </summary>
    [ProtoMember(10)] public UltraChallengeSettle? ultraData;
    [ProtoMember(11)] public OnlineArenaFightResult? arenaData;
    [ProtoMember(12)] public long observerRoleId;
    [ProtoMember(13)] public MBattleInfo? battleInfo;
    [ProtoMember(14)] public MBattleDamCalc? damCalc;
    /// <summary>Role id of the player who left, if the reason is FOR_LeaderExit.</summary>
    [ProtoMember(15)] public long leaderId;
    [ProtoMember(16)] public bool canRestoreShipHp;
    /// <summary>
    /// Each entry pairs a ship's uid with hit points, so match it with ShipEndData.uid and not with
    /// the entity id.
    /// </summary>
    [ProtoMember(17)] public List<ShipHpInfo> enterShipHp = [];
    [ProtoMember(18)] public int star;
    [ProtoMember(19)] public int score;
    [ProtoMember(20)] public bool isRetreat;
}

/// <summary>
/// Without members and separate from S2CFightOver, so it brings no result. Whoever needs one has to
/// keep the data of S2CFightOver.
/// </summary>
[ProtoContract] public sealed class S2CFightFinished : Extensible;
