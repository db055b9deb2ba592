/*
 * Contracts for an arena season: its state, daily rewards, rankings, matchmaking and chat.
 * C2SOnlineArenaMatch names a fleet and gets a reply with only a result and a time; the opponent's
 * name, legion and ships come in a separate S2COnlineArenaMatchResult. Required numbers and flags
 * are written even when they are 0 or false. Optional ones are left out then, so a receiver can't
 * tell a missing optional value from a zero.
 */
using ProtoBuf;

namespace PB;

// Online arena: seasons, matchmaking, chat and rankings.

public enum FeatureType
{
    /// <summary>
    /// Four runs: 1000 to 1006, 2000 to 2002, 2011 to 2017 and 2101 to 2110. There is no member for
    /// 0, so the default value of this enum has no name, and a number cast from the gaps, such as
    /// 2010, is accepted without an exception.
    /// </summary>
    Feature1000 = 1000, Feature1001 = 1001, Feature1002 = 1002, Feature1003 = 1003, Feature1004 = 1004,
    Feature1005 = 1005, Feature1006 = 1006, Feature2000 = 2000, Feature2001 = 2001, Feature2002 = 2002,
    Feature2011 = 2011, Feature2012 = 2012, Feature2013 = 2013, Feature2014 = 2014, Feature2015 = 2015,
    Feature2016 = 2016, Feature2017 = 2017, Feature2101 = 2101, Feature2102 = 2102, Feature2103 = 2103,
    Feature2104 = 2104, Feature2105 = 2105, Feature2106 = 2106, Feature2107 = 2107, Feature2108 = 2108,
    Feature2109 = 2109, Feature2110 = 2110,
}

[ProtoContract]
public sealed class ShipIdLevel : Extensible
{
    /// <summary>
    /// With pos, id and level all 0 the body still has six bytes, 8 0 16 0 24 0, because each is
    /// required; an hp of 0 adds nothing.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int pos;
    [ProtoMember(2, IsRequired = true)] public int id;
    [ProtoMember(3, IsRequired = true)] public int level;
    [ProtoMember(4)] public int hp;
    [ProtoMember(5)] public int captainId;
    [ProtoMember(6)] public int captainSkinId;
    [ProtoMember(7)] public int maxHp;
}

[ProtoContract]
public sealed class OldSeasonTip : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int rank;
    [ProtoMember(2, IsRequired = true)] public int score;
}

[ProtoContract] public sealed class C2SOnlineArenaInfo : Extensible;

[ProtoContract]
public sealed class S2COnlineArenaInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long totalScore;
    [ProtoMember(2)] public List<int> dailyRecord = [];
    [ProtoMember(3, IsRequired = true)] public int crossMatch;
    [ProtoMember(4)] public int seasonStartTime;
    [ProtoMember(5, IsRequired = true)] public int seasonEndTime;
    /// <summary>
    /// This can't be System.Tuple, which is static and so isn't allowed as an element type.
    /// </summary>
    [ProtoMember(6)] public List<Tuple> taskSchedule = [];
    [ProtoMember(7)] public OldSeasonTip? oldSeasonTip;
    [ProtoMember(8)] public bool upGradeTip;
    [ProtoMember(9, IsRequired = true)] public int daiBiCount;
    [ProtoMember(10)] public bool upGradeReward;
}

[ProtoContract]
public sealed class C2SOnlineArenaDailyReward : Extensible
{
    /// <summary>
    /// Optional here but required in the reply: 0 gives an empty request, but the two bytes 8 and 0
    /// in the reply.
    /// </summary>
    [ProtoMember(1)] public int targetId;
}

[ProtoContract]
public sealed class S2COnlineArenaDailyReward : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int targetId;
    [ProtoMember(2)] public List<AwardItem> award = [];
}

[ProtoContract] public sealed class C2SOnlineArenaRankList : Extensible;

[ProtoContract]
public sealed class S2COnlineArenaRankList : Extensible
{
    [ProtoMember(1)] public List<RankData> rankData = [];
    /// <summary>
    /// Null when the server leaves it out, unlike rankData, which is then empty.
    /// </summary>
    [ProtoMember(2)] public RankData? myRankData;
}

[ProtoContract] public sealed class C2SOnlineArenaSetCrossMatch : Extensible;

[ProtoContract]
public sealed class S2COnlineArenaSetCrossMatch : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int result;
}

[ProtoContract]
public sealed class C2SOnlineArenaMatch : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int fleetId;
}

[ProtoContract]
public sealed class S2COnlineArenaMatch : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int result;
    [ProtoMember(2)] public int time;
}

[ProtoContract]
public sealed class S2COnlineArenaMatchResult : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int score;
    [ProtoMember(2, IsRequired = true)] public int head;
    [ProtoMember(3, IsRequired = true)] public string nickName = null!;
    [ProtoMember(4, IsRequired = true)] public string legion = null!;
    [ProtoMember(5, IsRequired = true)] public LegionLogo legionLogo = null!;
    [ProtoMember(6, IsRequired = true)] public int serverId;
    [ProtoMember(7)] public List<ShipIdLevel> shipIdLevels = [];
    [ProtoMember(8)] public int time;
    [ProtoMember(9)] public int frame;
}

/// <summary>Sends an emoticon. The content is its id.</summary>
[ProtoContract]
public sealed class C2SOnlineArenaChat : Extensible
{
    [ProtoMember(1, IsRequired = true)] public string content = null!;
}

[ProtoContract]
public sealed class S2COnlineArenaChat : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long sendRoleId;
    /// <summary>Id of an emoticon.</summary>
    [ProtoMember(2, IsRequired = true)] public string content = null!;
}

[ProtoContract] public sealed class C2SOnlineArenaCancleMatch : Extensible;

[ProtoContract]
public sealed class S2COnlineArenaCancleMatch : Extensible
{
    /// <summary>
    /// A bool, while result in S2COnlineArenaMatch is an int, so the two can't share a check.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public bool result;
}

[ProtoContract]
public sealed class S2COnlineArenaMaxScore : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int maxScore;
}
