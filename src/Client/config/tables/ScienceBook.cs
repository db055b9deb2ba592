/*
 * Describes one research field per row, keyed by scienceBookId; bookId is a separate column and
 * not the key.
 */
namespace Orv.Config;

/// <summary>Research field, with its name, icon and research tree.</summary>
public sealed class ScienceBook : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int scienceBookId { get; set; }
    [Column(3)] public string? bookName { get; set; }
    [Column(4)] public string? iconRN { get; set; }
    [Column(5)] public int type { get; set; }
    [Column(6)] public int subType { get; set; }
    [Column(7)] public int rare { get; set; }
    [Column(8)] public int needBookItem { get; set; }
    [Column(9)] public int bookId { get; set; }
    /// <summary>
    /// Only the first half of the key of ScienceTreeTemplate. One value therefore covers a whole
    /// tree, with a row for each layer.
    /// </summary>
    [Column(10)] public int scienceTreeTemplateId { get; set; }
}

[Config]
public sealed class ScienceBookCategory : ConfigTable<ScienceBookCategory, ScienceBook>;
