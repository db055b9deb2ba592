/*
 * Carries ranking lists over the protocol: the request names a list and a page, and the reply
 * repeats both beside the entries, so a receiver can match the two.
 */
using ProtoBuf;

namespace PB;

// Ranking lists of players, requested page by page.

[ProtoContract]
public sealed class C2SGetRankList : Extensible
{
    [ProtoMember(1)] public RankType type;
    [ProtoMember(2)] public int pageIdx;
    [ProtoMember(3)] public int activityId;
    [ProtoMember(4)] public string? param;
}

[ProtoContract]
public sealed class S2CGetRankList : Extensible
{
    [ProtoMember(1)] public List<RankData> rankData = [];
    [ProtoMember(2)] public RankData? myRankData;
    /// <summary>
    /// Required, so a count of 0 is still written.
    /// </summary>
    [ProtoMember(3, IsRequired = true)] public int pageCount;
    [ProtoMember(4, IsRequired = true)] public int pageIdx;
    [ProtoMember(5, IsRequired = true)] public RankType type;
    [ProtoMember(6)] public int activityId;
    [ProtoMember(7)] public string? param;
}
