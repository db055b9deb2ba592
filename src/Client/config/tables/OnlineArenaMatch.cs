namespace Orv.Config;

/// <summary>Matchmaking rule of the online arena: score and level limits, depending on the waiting time.</summary>
public sealed class OnlineArenaMatch : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public int groupId { get; set; }
    [Column(3)] public int matchTime { get; set; }
    [Column(4)] public int matchType { get; set; }
    [Column(5)] public int matchScoreLimit { get; set; }
    [Column(6)] public int matchLevelLimit { get; set; }
}

[Config]
public sealed class OnlineArenaMatchCategory : ConfigTable<OnlineArenaMatchCategory, OnlineArenaMatch>;
