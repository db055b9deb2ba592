/*
 * Ties a systemId to the conditions that unlock the feature and to the texts about it; the key is
 * systemId, not Id.
 */
namespace Orv.Config;

/// <summary>Condition for unlocking a feature of the game.</summary>
public sealed class OpeningSystem : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int systemId { get; set; }
    [Column(3)] public string? systemName { get; set; }
    [Column(4)] public int uiId { get; set; }
    [Column(5)] public int commanderLevel { get; set; }
    /// <summary>
    /// This array can be null, unlike commanderLevel, which is 0 when unset.
    /// </summary>
    [Column(6)] public int[]? buildingLevel { get; set; }
    [Column(7)] public string[]? otherCondition { get; set; }
    [Column(8)] public string? systemDescribe { get; set; }
    [Column(9)] public string? notOpenTips { get; set; }
}

[Config]
public sealed class OpeningSystemCategory : ConfigTable<OpeningSystemCategory, OpeningSystem>;
