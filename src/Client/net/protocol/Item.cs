/*
 * Declares the item messages: S2CUpdateItems carries items with their warehouses, C2SItemUse
 * spends an amount of one of them, and S2CItemUse lists what came out. ItemHistory groups item ids
 * by warehouse type and is fetched through an empty request. The lists start empty, so a reader
 * can loop over a result without a null check.
 */
using ProtoBuf;

namespace PB;

// Items and their use, and the history of items seen before.

public enum ItemEffectType
{
    IET_Box = 1, IET_Blueprint = 2, IET_CaptainExp = 3, IET_SCIENCE_BOOK = 4, IET_SELECT = 5, IET_LOTTERY = 6,
    IET_REPRISAL_BUFF = 7, IET_EXTRA_ATTRS = 8,
}

public enum ItemUseType { IUT_Unavailable = 0, IUT_Manual = 1, IUT_Automatic = 2 }

[ProtoContract]
public sealed class ItemHistory : Extensible
{
    [ProtoMember(1)] public WarehouseType type;
    [ProtoMember(2)] public List<int> itemId = [];
}

[ProtoContract]
public sealed class Item : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public int defineId;
    [ProtoMember(3)] public int num;
    [ProtoMember(4)] public long createTime;
    [ProtoMember(5)] public int status;
    [ProtoMember(6)] public long expires;
}

[ProtoContract]
public sealed class S2CUpdateItems : Extensible
{
    [ProtoMember(1)] public List<WarehouseInfo> warehouse = [];
    [ProtoMember(2)] public List<Item> item = [];
}

[ProtoContract]
public sealed class C2SItemUse : Extensible
{
    /// <summary>
    /// Has the long type of Item.id, which names one held entry; Item.defineId is an int, so it
    /// must not be sent here.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public long id;
    [ProtoMember(2, IsRequired = true)] public int num;
    [ProtoMember(3)] public List<Tuple2> selected = [];
}

[ProtoContract]
public sealed class S2CItemUse : Extensible
{
    /// <summary>
    /// The results are split by kind: a use that yields goods alone fills award and leaves the
    /// other lists empty, adding no bytes for them.
    /// </summary>
    [ProtoMember(1)] public List<AwardItem> award = [];
    [ProtoMember(2)] public List<int> unlockedBluePrints = [];
    [ProtoMember(3)] public List<int> unlockedScienceBookIds = [];
    [ProtoMember(4)] public List<int> newCaptain = [];
    [ProtoMember(5)] public List<Attribute> attrs = [];
}

[ProtoContract] public sealed class C2SItemGetHistory : Extensible;

[ProtoContract]
public sealed class S2CItemGetHistory : Extensible
{
    [ProtoMember(1)] public List<ItemHistory> history = [];
}
