/*
 * Defines a story chapter, keyed by storyGroupId and storyId, so one group can hold several
 * chapters.
 */
namespace Orv.Config;

/// <summary>Chapter of a captain's story.</summary>
public sealed class CaptainStory : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int storyGroupId { get; set; }
    [KeyColumn(3)] public int storyId { get; set; }
    [Column(4)] public string? storyTitle { get; set; }
    [Column(5)] public string? storyContent { get; set; }
}

[Config]
public sealed class CaptainStoryCategory : MultiKeyTable<CaptainStoryCategory, CaptainStory>;
