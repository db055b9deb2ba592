namespace Orv.Config;

/// <summary>One level of a difficulty group, with the buffs that ships get in battle.</summary>
public sealed class BattleDifficultyGroup : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int difficultyGroupId { get; set; }
    [Column(3)] public int dynamicType { get; set; }
    [KeyColumn(4)] public int buffLevel { get; set; }
    [Column(5)] public int[]? buffList { get; set; }
    [Column(6)] public int powerReferenceCoeff { get; set; }
    [Column(7)] public int[]? levelPreview { get; set; }
}

[Config]
public sealed class BattleDifficultyGroupCategory : MultiKeyTable<BattleDifficultyGroupCategory, BattleDifficultyGroup>;
