using ProtoBuf;

namespace PB;

// Growth fund: a purchase that gives rewards as the player's level rises.

[ProtoContract]
public sealed class GrowthFundInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int buyPrizeState;
    [ProtoMember(2, IsRequired = true)] public int growthPrizeState;
}

[ProtoContract]
public sealed class C2SGrowthFundGetLevelPrize : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int fundId;
}

[ProtoContract]
public sealed class S2CGrowthFundGetLevelPrize : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int growthPrizeState;
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}
