namespace Orv.Config;

/// <summary>Plot of land in the colony, on which a building can stand.</summary>
public sealed class Colony : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int areaId { get; set; }
    [Column(3)] public int isUnlock { get; set; }
}

[Config]
public sealed class ColonyCategory : ConfigTable<ColonyCategory, Colony>;
