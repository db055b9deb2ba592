/*
 * Describes one reset rule per row through a month flag, a week number and a time stored as text.
 */
namespace Orv.Config;

/// <summary>Time at which a counter or feature is reset.</summary>
public sealed class ResetTime : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    /// <summary>
    /// An ordinary column despite its name; the table's key is Id.
    /// </summary>
    [Column(2)] public string? key { get; set; }
    [Column(3)] public int monthFlag { get; set; }
    [Column(4)] public int week { get; set; }
    [Column(5)] public string? time { get; set; }
    [Column(6)] public string? info { get; set; }
    [Column(7)] public string? type { get; set; }
}

[Config]
public sealed class ResetTimeCategory : ConfigTable<ResetTimeCategory, ResetTime>;
