namespace Orv.Config;

/// <summary>One row of the building tree, with the contents of its seven positions.</summary>
public sealed class BuildTree : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int stage { get; set; }
    [Column(3)] public int point1 { get; set; }
    [Column(4)] public int point2 { get; set; }
    [Column(5)] public int point3 { get; set; }
    [Column(6)] public int point4 { get; set; }
    [Column(7)] public int point5 { get; set; }
    [Column(8)] public int point6 { get; set; }
    [Column(9)] public int point7 { get; set; }
}

[Config]
public sealed class BuildTreeCategory : ConfigTable<BuildTreeCategory, BuildTree>;
