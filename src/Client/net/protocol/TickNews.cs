/*
 * Carries timed news texts to the client, either as the answer to an empty request or as a push,
 * both with the same entry type.
 */
using ProtoBuf;

namespace PB;

// News texts that are repeated for a while.

[ProtoContract]
public sealed class TickNews : Extensible
{
    [ProtoMember(1)] public long tickNewsId;
    [ProtoMember(2)] public string? content;
    [ProtoMember(3)] public long triggleTime;
    [ProtoMember(4)] public int triggleCount;
    [ProtoMember(5)] public long createTime;
    [ProtoMember(6)] public long expireTime;
}

[ProtoContract] public sealed class C2SGetTickNewsList : Extensible;

[ProtoContract]
public sealed class S2CGetTickNewsList : Extensible
{
    /// <summary>
    /// Starts empty because protobuf writes nothing for an empty list, which would otherwise decode
    /// as null.
    /// </summary>
    [ProtoMember(1)] public List<TickNews> tickNewsList = [];
}

[ProtoContract]
public sealed class S2CPushTickNews : Extensible
{
    [ProtoMember(1)] public List<TickNews> tickNews = [];
}
