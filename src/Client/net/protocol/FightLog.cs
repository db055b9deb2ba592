/*
 * Models a recorded fight as nested protobuf-net messages: LogData holds LogFrame entries, a
 * LogFrame holds LogAction entries, and a LogAction pairs an event type with that event's encoded
 * bytes. A reader therefore decodes in stages: first LogData, then the bytes in each LogAction
 * with the class its type selects, and for AT_CreateEntity also the entities inside
 * CreateEntityData. Events refer to entities by integer id, so they make sense only against the
 * entities known at that point. Field numbers and enum values form the stored format: renaming a
 * member is harmless, renumbering it makes existing replays unreadable.
 */
using ProtoBuf;

namespace PB;

// Battle replays. A replay stores the events of each simulation step, at 30 steps per second.

public enum LogActionType
{
    /// <summary>
    /// Stored as numbers, so existing members must keep their values and a new event needs an
    /// unused one; 12 is skipped here. No member is 0, so an action whose type was never set
    /// matches no event and counts as unknown.
    /// </summary>
    AT_CreateEntity = 1, AT_ShowEntity = 2, AT_HideEntity = 3, AT_DestroyEntity = 4, AT_Move = 5, AT_Fire = 6,
    AT_DroneFly = 7, AT_HitTarget = 8, AT_ShipCollision = 9, AT_ElementCollision = 10, AT_TriggerCharacter = 11,
    AT_UpdateEntity = 13, AT_Retreat = 14, AT_LockTarget = 15, AT_BuffDamage = 16, AT_TriggerAirMine = 17,
    AT_MouthEffect = 18, AT_LaserSync = 19, AT_Ignition = 20, AI_SkillEvent = 21, AI_MainArtilleryAim = 22,
}

/// <summary>
/// Selects the class for the byte arrays in CreateEntityData: with CET_Drone, for instance, each
/// array is a FightDrone.
/// </summary>
public enum CreateEntityType { CET_Spaceship = 1, CET_Element = 2, CET_Drone = 3, CET_Satellite = 4, CET_Bullet = 5 }

/// <summary>Created entities, all of the same type.</summary>
[ProtoContract]
public sealed class CreateEntityData : Extensible
{
    /// <summary>
    /// Stored once for the whole list, so a step that creates two ships and one bullet needs two
    /// AT_CreateEntity actions, one with two entries and one with a single entry.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public CreateEntityType type;
    /// <summary>Encoded FightShip, FightElement, FightDrone, FightSatellite or FightBullet, depending on the type.</summary>
    [ProtoMember(2)] public List<byte[]> data = [];
}

[ProtoContract]
public sealed class ShowEntityData : Extensible
{
    [ProtoMember(1)] public List<int> entityId = [];
}

[ProtoContract]
public sealed class HideEntityData : Extensible
{
    [ProtoMember(1)] public List<int> entityId = [];
}

[ProtoContract]
public sealed class DestroyEntityData : Extensible
{
    [ProtoMember(1)] public List<int> entityId = [];
}

[ProtoContract]
public sealed class MoveData : Extensible
{
    /// <summary>
    /// Required, so protobuf-net writes the id even when it is 0, a value it leaves out for
    /// optional fields. The three vectors below are optional and stay null when absent, so check
    /// each before use.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int entityId;
    [ProtoMember(2)] public XYZPos? from;
    [ProtoMember(3)] public XYZPos? to;
    [ProtoMember(4)] public XYZPos? dir;
}

[ProtoContract]
public sealed class FireData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int shipId;
    [ProtoMember(2, IsRequired = true)] public int deviceId;
    /// <summary>
    /// An id of 0 isn't written and an absent id reads as 0, so the two can't be told apart; the
    /// same holds for remainUseNum. A missing targetPos, by contrast, shows up as null.
    /// </summary>
    [ProtoMember(3)] public int targetId;
    [ProtoMember(4)] public XYZPos? targetPos;
    [ProtoMember(5)] public int remainUseNum;
}

[ProtoContract]
public sealed class DroneFlyData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int shipId;
    [ProtoMember(2, IsRequired = true)] public int deviceId;
    /// <summary>
    /// Typed messages, unlike the byte arrays in CreateEntityData, so the drones are decoded
    /// together with this event.
    /// </summary>
    [ProtoMember(3)] public List<FightDrone> drone = [];
}

[ProtoContract]
public sealed class HitTargetData : Extensible
{
    [ProtoMember(1)] public List<HitTargetResult> hitTargetResult = [];
}

[ProtoContract]
public sealed class ShipCollisionData : Extensible
{
    /// <summary>
    /// The null! only silences the compiler. protobuf-net doesn't reject input that lacks a
    /// required field, so this is still null after reading such data.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public ShipCollideResult collideResult = null!;
}

[ProtoContract]
public sealed class ElementCollisionData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public ElementCollideResult collideResult = null!;
}

[ProtoContract]
public sealed class TriggerCharacterData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int shipId;
    [ProtoMember(2, IsRequired = true)] public int captainId;
    [ProtoMember(3, IsRequired = true)] public int characterId;
}

[ProtoContract]
public sealed class UpdateEntityData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public EntityData entityData = null!;
}

[ProtoContract]
public sealed class RetreatData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int shipId;
}

[ProtoContract]
public sealed class LockTargetData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int attackerId;
    [ProtoMember(2, IsRequired = true)] public int targetId;
}

[ProtoContract]
public sealed class BuffDamageData : Extensible
{
    [ProtoMember(1)] public List<BuffDamage> buffDamage = [];
}

[ProtoContract]
public sealed class TriggerAirMineData : Extensible
{
    [ProtoMember(1)] public int airMineId;
    [ProtoMember(2)] public int targetId;
}

[ProtoContract]
public sealed class MouthEffectInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int ownerRoleId;
    [ProtoMember(2, IsRequired = true)] public int skillRenderId;
    [ProtoMember(3, IsRequired = true)] public int mouthIndex;
    [ProtoMember(4, IsRequired = true)] public XYZPos mouthPos = null!;
}

[ProtoContract]
public sealed class MouthEffectData : Extensible
{
    [ProtoMember(1)] public List<MouthEffectInfo> effectInfo = [];
}

[ProtoContract]
public sealed class LaserSyncInfo : Extensible
{
    [ProtoMember(1)] public int attackerId;
    [ProtoMember(2)] public List<int> targetId = [];
    [ProtoMember(3)] public int bulletId;
    [ProtoMember(4)] public XYZPos? mouthPos;
}

[ProtoContract]
public sealed class LaserSyncData : Extensible
{
    [ProtoMember(1)] public List<LaserSyncInfo> laserInfo = [];
}

[ProtoContract]
public sealed class IgnitionData : Extensible
{
    [ProtoMember(1)] public List<int> bulletId = [];
}

[ProtoContract]
public sealed class SkillEventData : Extensible
{
    [ProtoMember(1)] public List<SkillEventInfo> eventInfos = [];
}

[ProtoContract]
public sealed class SkillEventInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int entityId;
    [ProtoMember(2, IsRequired = true)] public int skillRenderId;
    [ProtoMember(3, IsRequired = true)] public XYZPos pos = null!;
}

[ProtoContract]
public sealed class MainArtilleryAimInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int entityId;
    /// <summary>
    /// Required so that false is written out too, not dropped as a default value.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public bool state;
}

[ProtoContract]
public sealed class MainArtilleryAimData : Extensible
{
    [ProtoMember(1)] public List<MainArtilleryAimInfo> aimInfo = [];
}

/// <summary>One event of a replay, such as a movement or a hit.</summary>
[ProtoContract]
public sealed class LogAction : Extensible
{
    /// <summary>
    /// Look at this before touching data, which can't be decoded without it. OverwriteList on data
    /// makes a newly read value replace the old bytes; protobuf-net would otherwise append to them.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public LogActionType type;
    /// <summary>Encoded event data: MoveData for AT_Move and so on. Ignore unknown types.</summary>
    [ProtoMember(2, OverwriteList = true)] public byte[]? data;
}

/// <summary>All events of one simulation step. Steps without events may be missing.</summary>
[ProtoContract]
public sealed class LogFrame : Extensible
{
    /// <summary>Steps since the start of the fight. If an index occurs twice, the later frame is used.</summary>
    [ProtoMember(1, IsRequired = true)] public int index;
    /// <summary>
    /// Events come back in the order they were stored, since protobuf keeps the order of a repeated
    /// field.
    /// </summary>
    [ProtoMember(2)] public List<LogAction> action = [];
}

[ProtoContract]
public sealed class LogFightResult : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int winnerCampSign;
    [ProtoMember(2)] public List<FightShip> ship = [];
}

/// <summary>A complete battle replay.</summary>
[ProtoContract]
public sealed class LogData : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long logId;
    /// <summary>Role id of the player from whose side the replay is shown.</summary>
    [ProtoMember(2, IsRequired = true)] public long roleId;
    /// <summary>
    /// Time a frame by its index, not by its place in this list: index 90 is 3 seconds into the
    /// fight at 30 steps per second, even if it is the tenth entry because empty steps were left
    /// out.
    /// </summary>
    [ProtoMember(3)] public List<LogFrame> frame = [];
    [ProtoMember(4, IsRequired = true)] public S2CFightEnter enterData = null!;
    /// <summary>Encoded S2CFightOver, to be passed on unchanged at the end.</summary>
    [ProtoMember(5, OverwriteList = true)] public byte[]? overBytes;
}
