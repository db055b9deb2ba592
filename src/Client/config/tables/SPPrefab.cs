namespace Orv.Config;

/// <summary>Resource id with notes for the game designers. Not read by the client.</summary>
public sealed class SPPrefab : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public int resourceId { get; set; }
    [Column(3)] public string? notes { get; set; }
}

[Config]
public sealed class SPPrefabCategory : ConfigTable<SPPrefabCategory, SPPrefab>;
