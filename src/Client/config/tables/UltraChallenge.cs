/*
 * Keeps the ranking lists of the ultra challenge, found by rankId. A row leads on to the daily
 * goals by dailyRewardGroupId and to the events by eventId.
 */
namespace Orv.Config;

/// <summary>Ranking list of the ultra challenge, with its events and rewards.</summary>
public sealed class UltraChallenge : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int rankId { get; set; }
    [Column(3)] public string? rankName { get; set; }
    [Column(4)] public string? rankIconRN { get; set; }
    [Column(5)] public int playerLevel { get; set; }
    [Column(6)] public int dailyRewardGroupId { get; set; }
    [Column(7)] public int rankRewardGroupId { get; set; }
    /// <summary>
    /// Text here but an int key in UltraChallengeEvent, so it must be parsed before an event can be
    /// looked up.
    /// </summary>
    [Column(8)] public string? eventId { get; set; }
    [Column(9)] public string? rankListKey { get; set; }
    [Column(10)] public int rankListVolume { get; set; }
    [Column(11)] public int isCrossServer { get; set; }
}

[Config]
public sealed class UltraChallengeCategory : ConfigTable<UltraChallengeCategory, UltraChallenge>;
