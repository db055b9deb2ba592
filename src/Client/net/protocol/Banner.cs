using ProtoBuf;

namespace PB;

// Banners in the lobby, and the periods in which they are shown.

[ProtoContract]
public sealed class BannerInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2, IsRequired = true)] public int startTime;
    [ProtoMember(3, IsRequired = true)] public int endTime;
}

[ProtoContract] public sealed class C2SBannerList : Extensible;

[ProtoContract]
public sealed class S2CBannerList : Extensible
{
    [ProtoMember(1)] public List<BannerInfo> banner = [];
}
