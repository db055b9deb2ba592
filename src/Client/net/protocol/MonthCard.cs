/*
 * Carries the expiry and last payout of the month card, in the reply to an empty request and in a
 * prize message that only the server sends.
 */
using ProtoBuf;

namespace PB;

// Month card, a purchase with a daily reward: its expiry and last payout.

[ProtoContract]
public sealed class MonthCardInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int expiresTime;
    [ProtoMember(2, IsRequired = true)] public int lastAwardTime;
}

[ProtoContract] public sealed class C2SMonthCardUpdateExpiresTime : Extensible;

[ProtoContract]
public sealed class S2CMonthCardUpdateExpiresTime : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int expiresTime;
    [ProtoMember(2, IsRequired = true)] public int lastAwardTime;
    [ProtoMember(3)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class S2CMonthCardDistributingPrize : Extensible
{
    /// <summary>
    /// Field 1 here but field 2 in MonthCardInfo, which would read the same bytes as expiresTime.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int lastAwardTime;
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}
