/*
 * Carries the colony's state and the player's actions on it as protobuf-net messages, with no
 * logic of its own. A C2S class is a request and the S2C class with the same ending is its answer;
 * S2CColonyUpdate has no request and brings most of the state in S2CColonyGetInfo again.
 * ColonyBuilding and ColonyBuildingTypeInfo are nested in several of these messages, so a change
 * to either reaches all of them. Field numbers, not names, identify the data on the wire and must
 * stay as they are.
 */
using ProtoBuf;

namespace PB;

// The colony: buildings on numbered plots, their workers and their yields.

public enum ColonyBuildingType
{
    CBT_Land = 1, CBT_City = 2, CBT_Cropland = 3, CBT_Ordnance = 4, CBT_Financial = 5, CBT_Steel = 6, CBT_Titanium = 7,
    CBT_Observation = 8,
}

/// <summary>
/// No member is 0, yet an updateType missing from the data reads as 0, so code that switches on it
/// has to expect a value without a name.
/// </summary>
public enum ColonyUpdateType { COLONY_UPDT = 1, COLONY_ADD = 2, COLONY_DEL = 3, COLONY_CANCEL = 4 }

[ProtoContract]
public sealed class ColonyBuildingTypeInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int buildingType;
    /// <summary>
    /// Written even when it is 0, because it is required. An optional int such as res is left out
    /// at 0 and reads back as 0.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public int workersNum;
    [ProtoMember(3)] public int res;
}

[ProtoContract]
public sealed class ColonyBuilding : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int type;
    [ProtoMember(3)] public int level;
    [ProtoMember(5)] public int buildEndTime;
    [ProtoMember(6)] public ColonyUpdateType updateType;
    [ProtoMember(7)] public int areaId;
}

[ProtoContract]
public sealed class ColonyBuildingUnlock : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int buildingType;
    [ProtoMember(2, IsRequired = true)] public int buildNum;
}

[ProtoContract] public sealed class C2SColonyGetInfo : Extensible;

[ProtoContract]
public sealed class S2CColonyGetInfo : Extensible
{
    [ProtoMember(1)] public int degree;
    [ProtoMember(2)] public int hobo;
    /// <summary>
    /// protobuf-net appends to a list that already exists, so reading into a used object would
    /// leave the old entries in front of the new ones.
    /// </summary>
    [ProtoMember(3)] public List<ColonyBuilding> building = [];
    [ProtoMember(4)] public List<ColonyBuildingUnlock> unlock = [];
    [ProtoMember(5)] public int nextDynamicTime;
    [ProtoMember(6)] public bool doneFirstBuild;
    [ProtoMember(7)] public List<ColonyBuilding> areas = [];
    [ProtoMember(8)] public List<ColonyBuildingTypeInfo> typeInfo = [];
}

[ProtoContract]
public sealed class C2SColonyBuild : Extensible
{
    [ProtoMember(1)] public int type;
    [ProtoMember(2)] public int areaId;
}

[ProtoContract]
public sealed class S2CColonyBuild : Extensible
{
    [ProtoMember(1)] public int type;
    [ProtoMember(2)] public int areaId;
}

/// <summary>
/// Numbers areaId and type the other way round from C2SColonyBuild. Both are ints, so a mix-up
/// raises no error: type 3 on plot 7 would arrive as type 7 on plot 3.
/// </summary>
[ProtoContract]
public sealed class C2SColonyQuicklyBuild : Extensible
{
    [ProtoMember(1)] public int areaId;
    [ProtoMember(2)] public int type;
    [ProtoMember(3)] public List<Tuple2> items = [];
}

[ProtoContract]
public sealed class S2CColonyQuicklyBuild : Extensible
{
    [ProtoMember(1)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class C2SColonyCancelBuild : Extensible
{
    [ProtoMember(1)] public int type;
    [ProtoMember(2)] public int areaId;
}

[ProtoContract]
public sealed class S2CColonyCancelBuild : Extensible
{
    [ProtoMember(1)] public int type;
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class C2SColonyUpgrade : Extensible
{
    [ProtoMember(1)] public int type;
    [ProtoMember(2)] public int areaId;
}

[ProtoContract] public sealed class S2CColonyUpgrade : Extensible;

[ProtoContract]
public sealed class C2SColonyRemove : Extensible
{
    [ProtoMember(1)] public int type;
    [ProtoMember(2)] public int areaId;
}

[ProtoContract]
public sealed class S2CColonyRemove : Extensible
{
    [ProtoMember(1)] public int areaId;
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class C2SColonyGather : Extensible
{
    [ProtoMember(1)] public int type;
}

[ProtoContract]
public sealed class S2CColonyGather : Extensible
{
    [ProtoMember(1)] public List<AwardItem> award = [];
    [ProtoMember(2)] public List<ColonyBuildingTypeInfo> typeInfo = [];
}

[ProtoContract]
public sealed class C2SColonyAddWorkers : Extensible
{
    [ProtoMember(1)] public int type;
    [ProtoMember(2)] public int num;
}

[ProtoContract]
public sealed class S2CColonyAddWorkers : Extensible
{
    [ProtoMember(2)] public List<ColonyBuildingTypeInfo> typeInfo = [];
}

[ProtoContract]
public sealed class C2SColonySubWorkers : Extensible
{
    [ProtoMember(1)] public int type;
    [ProtoMember(2)] public int num;
}

[ProtoContract]
public sealed class S2CColonySubWorkers : Extensible
{
    [ProtoMember(2)] public List<ColonyBuildingTypeInfo> typeInfo = [];
}

/// <summary>
/// Holds the fields of S2CColonyGetInfo except unlock, under partly different numbers:
/// doneFirstBuild is 4 here and 6 there, and typeInfo is 6 here and 8 there.
/// </summary>
[ProtoContract]
public sealed class S2CColonyUpdate : Extensible
{
    [ProtoMember(1)] public int degree;
    [ProtoMember(2)] public int hobo;
    [ProtoMember(3)] public List<ColonyBuilding> building = [];
    [ProtoMember(4)] public bool doneFirstBuild;
    [ProtoMember(5)] public int nextDynamicTime;
    [ProtoMember(6)] public List<ColonyBuildingTypeInfo> typeInfo = [];
    [ProtoMember(7)] public List<ColonyBuilding> areas = [];
}
