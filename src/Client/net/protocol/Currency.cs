/*
 * Reports currency balances and the results of exchanging gold or regenerating a currency. A
 * Currency holds its defineId as a plain int, so comparing it with a CurrencyType needs a cast.
 * S2CUpdateCurrencies and S2CCurrencyRecoveryUpdate have no request of their own, while the other
 * two S2C messages answer the C2S message with the same ending.
 */
using ProtoBuf;

namespace PB;

// Currency balances, gold exchange, and currencies that regenerate.

/// <summary>Currency ids, as used in the tables.</summary>
public enum CurrencyType
{
    /// <summary>
    /// A member without a number takes the one before it plus 1, so CT_4010002 is 4010002.
    /// Inserting or reordering names within a row would shift their ids.
    /// </summary>
    CT_4010001 = 4010001, CT_4010002, CT_4010003, CT_4010004,
    CT_4020101 = 4020101, CT_4020102,
    CT_4020201 = 4020201,
    CT_4020301 = 4020301, CT_4020302,
    CT_4020401 = 4020401,
    CT_4020501 = 4020501, CT_4020502, CT_4020503, CT_4020504, CT_4020505,
    CT_4020601 = 4020601, CT_4020602,
    CT_4020701 = 4020701,
    CT_4020801 = 4020801,
    CT_4030101 = 4030101,
    CT_4030201 = 4030201,
    CT_4030301 = 4030301,
    CT_4030401 = 4030401, CT_4030402, CT_4030403,
    CT_4030501 = 4030501, CT_4030502, CT_4030503,
    CT_4030601 = 4030601,
    CT_4030701 = 4030701,
    CT_4040001 = 4040001, CT_4040002, CT_4040003, CT_4040004, CT_4040005,
}

[ProtoContract]
public sealed class Currency : Extensible
{
    [ProtoMember(1)] public int defineId;
    [ProtoMember(2)] public int num;
}

[ProtoContract]
public sealed class S2CUpdateCurrencies : Extensible
{
    [ProtoMember(1)] public List<Currency> currency = [];
}

[ProtoContract] public sealed class C2SCurrencyGoldExchange : Extensible;

[ProtoContract]
public sealed class S2CCurrencyGoldExchange : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int goldExchangeCount;
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}

[ProtoContract] public sealed class C2SCurrencyRecovery : Extensible;

[ProtoContract]
public sealed class S2CCurrencyRecovery : Extensible
{
    [ProtoMember(1)] public List<Tuple2> data = [];
}

[ProtoContract]
public sealed class S2CCurrencyRecoveryUpdate : Extensible
{
    [ProtoMember(1)] public List<Tuple2> data = [];
}
