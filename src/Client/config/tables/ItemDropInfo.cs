namespace Orv.Config;

/// <summary>Place in the game where players can get an item, with a link that leads there.</summary>
public sealed class ItemDropInfo : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int index { get; set; }
    [Column(3)] public string? infoDesc { get; set; }
    [Column(4)] public string? unlockCondition { get; set; }
    [Column(5)] public int linkType { get; set; }
    [Column(6)] public int[]? linkParameter { get; set; }
}

[Config]
public sealed class ItemDropInfoCategory : ConfigTable<ItemDropInfoCategory, ItemDropInfo>;
