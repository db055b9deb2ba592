/*
 * Describes the devices a player owns, how strengthening changes them, and the loadouts that
 * players recommend to each other. A Device is one owned piece with a long id, while its defineId
 * is an int; requests to view or strengthen use the long id. The strengthen messages return the
 * attributes and buffs of the next step, so the client can show them without working them out. The
 * recommendation messages are separate and pass RecommendItem records, which have int ids of their
 * own.
 */
using ProtoBuf;

namespace PB;

// Devices and their upgrades, and device loadouts recommended by players.

public enum DeviceType { DT_Normal = 1, DT_Tactics = 2 }
public enum DeviceMainType { DMT_Weapon = 1, DMT_Auxiliary = 2 }

public enum DeviceSubType
{
    DST_1 = 1, DST_2 = 2, DST_3 = 3, DST_4 = 4, DST_5 = 5, DST_6 = 6, DST_7 = 7, DST_8 = 8, DST_9 = 9, DST_10 = 10,
    DST_11 = 11, DST_12 = 12, DST_13 = 13, DST_14 = 14, DST_15 = 15, DST_16 = 16, DST_17 = 17, DST_18 = 18, DST_19 = 19,
    DST_61 = 61, DST_62 = 62, DST_63 = 63, DST_64 = 64, DST_65 = 65, DST_66 = 66, DST_67 = 67,
}

public enum TacticalLaunchType
{
    /// <summary>
    /// The default of this enum is TLT_0 and not TLT_NT, because TLT_NT is -1 and has to be set
    /// explicitly.
    /// </summary>
    TLT_NT = -1, TLT_0 = 0, TLT_1 = 1, TLT_2 = 2, TLT_3 = 3, TLT_4 = 4, TLT_5 = 5, TLT_10 = 10, TLT_11 = 11,
    TLT_20 = 20, TLT_21 = 21, TLT_22 = 22, TLT_30 = 30, TLT_31 = 31, TLT_32 = 32, TLT_33 = 33, TLT_34 = 34, TLT_35 = 35,
}

[ProtoContract]
public sealed class Device : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public int defineId;
    [ProtoMember(3)] public int shapeId;
    [ProtoMember(4)] public int num;
    [ProtoMember(5)] public long createTime;
    [ProtoMember(6)] public int status;
    [ProtoMember(7)] public int level;
    /// <summary>
    /// A long, whereas spaceshipId in the recommendation requests is an int. Moving a value from
    /// here to there needs a cast, which cuts off anything above 2,147,483,647.
    /// </summary>
    [ProtoMember(8)] public long spaceshipId;
    [ProtoMember(9)] public int gridId;
    [ProtoMember(10)] public List<Attribute> attrs = [];
    [ProtoMember(11)] public List<BuffInfo> buffs = [];
}

/// <summary>
/// Brings devices and warehouse records in one message. Either list may be empty, and an empty list
/// is not written, so a reader cannot tell it from a missing one.
/// </summary>
[ProtoContract]
public sealed class S2CUpdateDevices : Extensible
{
    [ProtoMember(1)] public List<WarehouseInfo> warehouse = [];
    [ProtoMember(2)] public List<Device> device = [];
}

[ProtoContract]
public sealed class C2SViewDevices : Extensible
{
    [ProtoMember(1)] public List<long> id = [];
}

/// <summary>
/// Carries no ids back, so a client that needs to know which devices were viewed has to keep the
/// list from its request.
/// </summary>
[ProtoContract] public sealed class S2CViewDevices : Extensible;

[ProtoContract]
public sealed class C2SDeviceStrengthen : Extensible
{
    [ProtoMember(1)] public long id;
}

/// <summary>
/// Holds the whole device with its attributes next to those of the following step.
/// S2CDeviceNextStrengthenAttrs gives only the id and the following step, so its reader must
/// already have the device.
/// </summary>
[ProtoContract]
public sealed class S2CDeviceStrengthen : Extensible
{
    [ProtoMember(1)] public Device? device;
    [ProtoMember(2)] public List<Attribute> nextAttrs = [];
    [ProtoMember(3)] public List<BuffInfo> nextBuffs = [];
}

[ProtoContract]
public sealed class C2SDeviceNextStrengthenAttrs : Extensible
{
    [ProtoMember(1)] public long id;
}

[ProtoContract]
public sealed class S2CDeviceNextStrengthenAttrs : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public List<Attribute> nextAttrs = [];
    [ProtoMember(3)] public List<BuffInfo> nextBuffs = [];
}

/// <summary>Recommended device loadout.</summary>
[ProtoContract]
public sealed class RecommendItem : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    /// <summary>
    /// Starts as null until a reader or sender sets it; null! only satisfies the compiler.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public SimplePlayer player = null!;
    [ProtoMember(3, IsRequired = true)] public int hot;
    [ProtoMember(4, IsRequired = true)] public string title = null!;
    [ProtoMember(5, IsRequired = true)] public string desc = null!;
    [ProtoMember(6, IsRequired = true)] public bool isLike;
    [ProtoMember(7, IsRequired = true)] public string content = null!;
}

[ProtoContract]
public sealed class C2SDeviceRecommendGetList : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int spaceshipId;
}

[ProtoContract]
public sealed class S2CDeviceRecommendGetList : Extensible
{
    /// <summary>
    /// Two lists of the same record type, so nothing in an item tells which list it came from.
    /// </summary>
    [ProtoMember(1)] public List<RecommendItem> hotRecommendList = [];
    [ProtoMember(2)] public List<RecommendItem> recommendList = [];
}

[ProtoContract]
public sealed class C2SDeviceRecommendLike : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
}

[ProtoContract]
public sealed class S2CDeviceRecommendLike : Extensible
{
    [ProtoMember(1, IsRequired = true)] public RecommendItem item = null!;
}

[ProtoContract]
public sealed class C2SDeviceRecommendAdd : Extensible
{
    [ProtoMember(1, IsRequired = true)] public string title = null!;
    [ProtoMember(2, IsRequired = true)] public string desc = null!;
    [ProtoMember(3, IsRequired = true)] public string content = null!;
    [ProtoMember(4, IsRequired = true)] public int spaceshipId;
}

[ProtoContract]
public sealed class S2CDeviceRecommendAdd : Extensible
{
    [ProtoMember(1, IsRequired = true)] public RecommendItem item = null!;
}
