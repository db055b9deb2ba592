namespace Orv.Config;

/// <summary>Name that players see for a ship's subtype.</summary>
public sealed class SpaceshipSubTypeName : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int subType { get; set; }
    [Column(3)] public string? name { get; set; }
}

[Config]
public sealed class SpaceshipSubTypeNameCategory : ConfigTable<SpaceshipSubTypeNameCategory, SpaceshipSubTypeName>;
