/*
 * Carries the sign-in request and its reply, whose first two members match SignMonthInfo in number
 * and type, so stored sign-in state can be refreshed from either.
 */
using ProtoBuf;

namespace PB;

// Daily sign-in with monthly rewards.

[ProtoContract]
public sealed class SignMonthInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int signDays;
    [ProtoMember(2, IsRequired = true)] public int nextSignTime;
}

[ProtoContract] public sealed class C2SSignMonthIn : Extensible;

[ProtoContract]
public sealed class S2CSignMonthIn : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int signDays;
    [ProtoMember(2, IsRequired = true)] public int nextSignTime;
    [ProtoMember(3)] public List<AwardItem> awardItem = [];
}
