/*
 * Contracts for ordering goods, receiving them and following gift bags. An order is answered with
 * its orderId and money; S2CPaySendOut repeats goodsId and orderId, so a delivery can be matched
 * to its order.
 */
using ProtoBuf;

namespace PB;

// Purchases with real money, and gift bags.

public enum PayType { PT_Normal = 1, PT_MonthCard = 2, PT_GiftBag = 3, PT_GrowthFund = 4, PT_GoldBattlePass = 5 }

[ProtoContract]
public sealed class C2SPaySubmitOrder : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int goodsId;
}

[ProtoContract]
public sealed class S2CPaySubmitOrder : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int goodsId;
    [ProtoMember(2, IsRequired = true)] public long orderId;
    [ProtoMember(3, IsRequired = true)] public int money;
}

[ProtoContract]
public sealed class S2CPaySendOut : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int goodsId;
    [ProtoMember(2, IsRequired = true)] public long orderId;
    /// <summary>
    /// Field 3 is money in S2CPaySubmitOrder, so decoding with the wrong class would read an amount
    /// as a result code.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public int resultCode;
    [ProtoMember(4)] public List<AwardItem> awardItem = [];
}

[ProtoContract] public sealed class C2SGetGiftBagInfo : Extensible;

[ProtoContract]
public sealed class S2CGetGiftBagInfo : Extensible
{
    [ProtoMember(1)] public List<Tuple2> kv = [];
}

[ProtoContract]
public sealed class S2CGiftBagUpdate : Extensible
{
    /// <summary>
    /// Same layout as in S2CGetGiftBagInfo.
    /// </summary>
    [ProtoMember(1)] public List<Tuple2> kv = [];
}

[ProtoContract]
public sealed class S2CRechargeUpdate : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int rechargeTotal;
}
