/*
 * Declares a row with the counting settings of one milestone type and its category class.
 */
namespace Orv.Config;

/// <summary>Determines how progress is counted for a milestone type.</summary>
public sealed class MilestoneType : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    /// <summary>
    /// As the key, it allows one row per type.
    /// </summary>
    [KeyColumn(2)] public int stageType { get; set; }
    [Column(3)] public string? milestoneEvent { get; set; }
    [Column(4)] public int dataType { get; set; }
    [Column(5)] public int updateType { get; set; }
}

[Config]
public sealed class MilestoneTypeCategory : ConfigTable<MilestoneTypeCategory, MilestoneType>;
