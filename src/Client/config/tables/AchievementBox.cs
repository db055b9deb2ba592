namespace Orv.Config;

/// <summary>Reward box that opens at a total number of achievement points.</summary>
public sealed class AchievementBox : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int boxId { get; set; }
    [Column(3)] public int point { get; set; }
    [Column(4)] public string? reward { get; set; }
}

[Config]
public sealed class AchievementBoxCategory : ConfigTable<AchievementBoxCategory, AchievementBox>;
