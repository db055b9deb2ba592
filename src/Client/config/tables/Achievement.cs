/*
 * Holds achievements in a table keyed by achievementId. RowFormat matches stored fields to
 * properties by column number, so a number can only be changed together with the stored data.
 */
namespace Orv.Config;

/// <summary>Achievement: condition, points and reward.</summary>
public sealed class Achievement : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int achievementId { get; set; }
    [Column(3)] public int mainType { get; set; }
    [Column(4)] public int subType { get; set; }
    [Column(5)] public string? achievementName { get; set; }
    [Column(6)] public string? achievementInfo { get; set; }
    [Column(7)] public int displayPrecondition { get; set; }
    /// <summary>
    /// Null if the row was stored without field 8, so check before looping over it.
    /// </summary>
    [Column(8)] public int[]? achievementTarget { get; set; }
    [Column(9)] public int point { get; set; }
    [Column(10)] public int targetNum { get; set; }
    [Column(11)] public string? reward { get; set; }
    [Column(12)] public int linkType { get; set; }
    [Column(13)] public int[]? linkParameter { get; set; }
}

[Config]
public sealed class AchievementCategory : ConfigTable<AchievementCategory, Achievement>;
