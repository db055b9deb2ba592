/*
 * Describes shop traffic as protobuf-net messages: fetching a goods list, refreshing it, buying,
 * and exchanging currency. ShopGoods is the shared row, found by shopId together with goodsId;
 * S2CGetGoodsList returns a list of them and S2CBuyGoods a single one. S2CUpdateForceShops and
 * S2CShopExchangeOpenUpdate have no request of their own and repeat a list that another reply also
 * carries.
 */
using ProtoBuf;

namespace PB;

// Shops, their goods and purchase counts, and currency exchange.

public enum ShopType
{
    ST_Item = 1, ST_Legion = 2, ST_ScoreExchange = 3, ST_Force = 11, ST_Mystical = 12, ST_Reward = 13, ST_Activity = 20,
}

public enum ShopExchangeType { SRT_ITEM = 1, SRT_CAPTAIN = 2 }

[ProtoContract]
public sealed class ShopGoods : Extensible
{
    [ProtoMember(1)] public int shopId;
    [ProtoMember(2)] public int goodsId;
    [ProtoMember(3)] public int pCount;
    [ProtoMember(4)] public int gCount;
    [ProtoMember(5)] public int pDailyCount;
}

[ProtoContract]
public sealed class C2SGetGoodsList : Extensible
{
    [ProtoMember(1)] public int shopId;
}

[ProtoContract]
public sealed class S2CGetGoodsList : Extensible
{
    [ProtoMember(1)] public int shopId;
    [ProtoMember(2)] public List<ShopGoods> goodsList = [];
    [ProtoMember(3)] public int refreshCount;
    [ProtoMember(4)] public int nextRefreshTime;
    [ProtoMember(5)] public List<int> forceShopId = [];
}

[ProtoContract]
public sealed class C2SRefreshGoods : Extensible
{
    [ProtoMember(1)] public int shopId;
}

/// <summary>
/// Carries no goods, so a client that wants the new rows has to get them from an S2CGetGoodsList.
/// </summary>
[ProtoContract] public sealed class S2CRefreshGoods : Extensible;

[ProtoContract]
public sealed class C2SBuyGoods : Extensible
{
    [ProtoMember(1)] public int shopId;
    [ProtoMember(2)] public int goodsId;
    [ProtoMember(3)] public int num;
}

[ProtoContract]
public sealed class S2CBuyGoods : Extensible
{
    /// <summary>
    /// Null when the sender leaves it out, so check it before updating the stored row; award may be
    /// filled either way.
    /// </summary>
    [ProtoMember(1)] public ShopGoods? goods;
    [ProtoMember(2)] public List<AwardItem> award = [];
}

[ProtoContract]
public sealed class S2CUpdateForceShops : Extensible
{
    [ProtoMember(1)] public List<int> forceShopId = [];
}

[ProtoContract]
public sealed class C2SExchangeCurrency : Extensible
{
    [ProtoMember(1)] public List<Tuple> items = [];
}

[ProtoContract]
public sealed class S2CExchangeCurrency : Extensible
{
    [ProtoMember(1)] public List<AwardItem> award = [];
}

[ProtoContract] public sealed class C2SShopExchangeOpen : Extensible;

[ProtoContract]
public sealed class S2CShopExchangeOpen : Extensible
{
    [ProtoMember(1)] public List<ShopExchangeType> type = [];
}

[ProtoContract]
public sealed class S2CShopExchangeOpenUpdate : Extensible
{
    [ProtoMember(1)] public List<ShopExchangeType> type = [];
}
