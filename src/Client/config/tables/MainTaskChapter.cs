/*
 * Declares a chapter row, keyed by chapterId, and its category class.
 */
namespace Orv.Config;

/// <summary>Chapter of the main quest: unlock condition, texts and reward.</summary>
public sealed class MainTaskChapter : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int chapterId { get; set; }
    [Column(3)] public string? chapterUnlock { get; set; }
    [Column(4)] public string? reward { get; set; }
    [Column(5)] public string? chapterPic { get; set; }
    /// <summary>
    /// Text, despite its name, so it is unsuitable for numeric sorting: as strings, "10" comes
    /// before "2". chapterId is the int.
    /// </summary>
    [Column(6)] public string? chapterNum { get; set; }
    [Column(7)] public string? chapterTitle { get; set; }
    [Column(8)] public string? chapterInfo { get; set; }
}

[Config]
public sealed class MainTaskChapterCategory : ConfigTable<MainTaskChapterCategory, MainTaskChapter>;
