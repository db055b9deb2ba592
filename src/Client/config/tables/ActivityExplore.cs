/*
 * Holds the chapters of exploration activities, keyed by activityId and chapter together, so
 * chapter 1 of activity 5 and chapter 1 of activity 6 are separate rows.
 */
namespace Orv.Config;

/// <summary>Chapter of an exploration activity: name, picture and unlock condition.</summary>
public sealed class ActivityExplore : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int activityId { get; set; }
    [KeyColumn(3)] public int chapter { get; set; }
    [Column(4)] public string? chapterName { get; set; }
    [Column(5)] public string? pic { get; set; }
    [Column(6)] public string? unlock { get; set; }
}

[Config]
public sealed class ActivityExploreCategory : MultiKeyTable<ActivityExploreCategory, ActivityExplore>;
