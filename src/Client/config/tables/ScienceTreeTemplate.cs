/*
 * Stores a research tree as several rows, one for each layer, with ten numbered positions in a
 * row.
 */
namespace Orv.Config;

/// <summary>One layer of a research tree, with the contents of its ten positions.</summary>
public sealed class ScienceTreeTemplate : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int scienceTreeTemplateId { get; set; }
    /// <summary>
    /// Second half of the key. Layers 1 and 2 of template 7 are two rows that share the 7 and
    /// differ only here.
    /// </summary>
    [KeyColumn(3)] public int layer { get; set; }
    /// <summary>
    /// Position N sits in column N + 3, so point1 is column 4 and point10 is column 13.
    /// </summary>
    [Column(4)] public int point1 { get; set; }
    [Column(5)] public int point2 { get; set; }
    [Column(6)] public int point3 { get; set; }
    [Column(7)] public int point4 { get; set; }
    [Column(8)] public int point5 { get; set; }
    [Column(9)] public int point6 { get; set; }
    [Column(10)] public int point7 { get; set; }
    [Column(11)] public int point8 { get; set; }
    [Column(12)] public int point9 { get; set; }
    [Column(13)] public int point10 { get; set; }
}

[Config]
public sealed class ScienceTreeTemplateCategory : MultiKeyTable<ScienceTreeTemplateCategory, ScienceTreeTemplate>;
