namespace Orv.Config;

/// <summary>One row of the colony's map, with the contents of its seven columns.</summary>
public sealed class ColonyLayer : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int row { get; set; }
    [Column(3)] public int column1 { get; set; }
    [Column(4)] public int column2 { get; set; }
    [Column(5)] public int column3 { get; set; }
    [Column(6)] public int column4 { get; set; }
    [Column(7)] public int column5 { get; set; }
    [Column(8)] public int column6 { get; set; }
    [Column(9)] public int column7 { get; set; }
}

[Config]
public sealed class ColonyLayerCategory : ConfigTable<ColonyLayerCategory, ColonyLayer>;
