namespace Orv.Config;

/// <summary>Reward box that opens at a number of daily task points.</summary>
public sealed class DailyTaskBox : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int group { get; set; }
    [Column(3)] public int minDay { get; set; }
    [Column(4)] public int maxDay { get; set; }
    [KeyColumn(5)] public int boxId { get; set; }
    [Column(6)] public int point { get; set; }
    [Column(7)] public string? reward { get; set; }
}

[Config]
public sealed class DailyTaskBoxCategory : MultiKeyTable<DailyTaskBoxCategory, DailyTaskBox>;
