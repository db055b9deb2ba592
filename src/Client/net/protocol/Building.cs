/*
 * Defines the protobuf messages that list buildings and start, speed up or cancel an upgrade. The
 * list reply and S2CUpdateBuildings carry the buildings together with the queue, while the reply
 * to a plain upgrade is empty.
 */
using ProtoBuf;

namespace PB;

// Buildings of the base and their upgrade queue.

public enum BuildType
{
    BT_BRIDGE = 1, BT_INDUSTRY = 2, BT_REPAIR_WORKSHOP = 3, BT_SHIP_WORKSHOP = 4, BT_PLANT_WORKSHOP = 5,
    BT_MILITARY_INTELLIGENCE = 6, BT_TRADE_AREA = 7, BT_COLLECTOR = 8, BT_RADAR = 9, BT_INFORMATION_MODULE = 10,
    BT_REFINING_WORKSHOP = 11, BT_SHIPYARD = 12, BT_WAREHOUSE = 13, BT_COMMODITY_WORKSHOP = 14,
    BT_SCIENTIFIC_CENTER = 15, BT_TALENT_CENTER = 16, BT_ENGINEERING_DEPARTMENT = 17, BT_SPACE_STATION = 18,
}

[ProtoContract]
public sealed class BuildingInfo : Extensible
{
    /// <summary>
    /// A plain int: neither the compiler nor the serializer checks it against BuildType, whose
    /// values run from 1 to 18.
    /// </summary>
    [ProtoMember(1)] public int type;
    [ProtoMember(2)] public int level;
    [ProtoMember(3)] public int upEndTime;
}

[ProtoContract]
public sealed class C2SGetBuildingList : Extensible
{
    /// <summary>
    /// When unset it is 0, which is no BuildType value and is not written at all.
    /// </summary>
    [ProtoMember(1)] public int type;
}

[ProtoContract]
public sealed class S2CGetBuildingList : Extensible
{
    [ProtoMember(1)] public List<BuildingInfo> build = [];
    [ProtoMember(2)] public List<int> buildQueue = [];
}

[ProtoContract]
public sealed class C2SUpgradeBuilding : Extensible
{
    [ProtoMember(1)] public int type;
}

[ProtoContract] public sealed class S2CUpgradeBuilding : Extensible;

[ProtoContract]
public sealed class C2SUpgradeQuickly : Extensible
{
    [ProtoMember(1)] public int type;
    [ProtoMember(2)] public List<Tuple2> items = [];
}

[ProtoContract]
public sealed class S2CUpgradeQuickly : Extensible
{
    [ProtoMember(1)] public int type;
    [ProtoMember(2)] public int upEndTime;
    [ProtoMember(3)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class C2SUpgradeCancel : Extensible
{
    [ProtoMember(1)] public int type;
    /// <summary>
    /// An index of 0 is not written and reads back as 0, so it looks the same as an index that was
    /// never set.
    /// </summary>
    [ProtoMember(2)] public int index;
}

[ProtoContract]
public sealed class S2CUpgradeCancel : Extensible
{
    [ProtoMember(1)] public List<AwardItem> awardItem = [];
}

/// <summary>
/// Has the same fields and tags as S2CGetBuildingList, so one routine can treat both alike.
/// </summary>
[ProtoContract]
public sealed class S2CUpdateBuildings : Extensible
{
    [ProtoMember(1)] public List<BuildingInfo> build = [];
    [ProtoMember(2)] public List<int> buildQueue = [];
}
