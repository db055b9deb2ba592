/*
 * Defines the messages of the ultra challenge as plain protobuf data. Requests that need no
 * parameters are empty classes, while the daily reward request names one target and its answer can
 * list several targets together with the awards. News and rankings each have their own request and
 * answer.
 */
using ProtoBuf;

namespace PB;

// Ultra challenge: season damage, news and rankings.

[ProtoContract]
public sealed class UltraChallengeNews : Extensible
{
    /// <summary>
    /// The null! only quiets the compiler: the name is null until decoding or the sender sets it.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public string nickName = null!;
    [ProtoMember(2, IsRequired = true)] public int eventId;
    [ProtoMember(3, IsRequired = true)] public long hurt;
    [ProtoMember(4, IsRequired = true)] public int createTime;
}

[ProtoContract] public sealed class C2SUltraChallengeInfo : Extensible;

[ProtoContract]
public sealed class S2CUltraChallengeInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long totalScore;
    [ProtoMember(2)] public List<Tuple> eventHurt = [];
    [ProtoMember(3, IsRequired = true)] public int seasonEndTime;
    [ProtoMember(4, IsRequired = true)] public int dailyGroup;
    [ProtoMember(5, IsRequired = true)] public long todayHurt;
    [ProtoMember(6)] public List<int> dailyRecord = [];
    [ProtoMember(7, IsRequired = true)] public int rankRewardGroup;
}

[ProtoContract]
public sealed class C2SUltraChallengeDailyReward : Extensible
{
    [ProtoMember(1)] public int targetId;
}

[ProtoContract]
public sealed class S2CUltraChallengeDailyReward : Extensible
{
    [ProtoMember(1)] public List<int> targetIds = [];
    [ProtoMember(2)] public List<AwardItem> award = [];
}

[ProtoContract] public sealed class C2SUltraChallengeNews : Extensible;

[ProtoContract]
public sealed class S2CUltraChallengeNews : Extensible
{
    [ProtoMember(1)] public List<UltraChallengeNews> news = [];
}

[ProtoContract] public sealed class C2SUltraChallengeRankList : Extensible;

[ProtoContract]
public sealed class S2CUltraChallengeRankList : Extensible
{
    [ProtoMember(1)] public List<RankData> rankData = [];
    /// <summary>
    /// Null when the message carries no entry for the player, so check it before use.
    /// </summary>
    [ProtoMember(2)] public RankData? myRankData;
}
