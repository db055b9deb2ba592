/*
 * Defines one level of a plan, keyed by levelPlanId and level, not by a device.
 */
namespace Orv.Config;

/// <summary>Cost and attribute changes for one device level.</summary>
public sealed class DeviceLevelPlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int levelPlanId { get; set; }
    [KeyColumn(3)] public int level { get; set; }
    /// <summary>
    /// Text like attrEffect, and either can be null.
    /// </summary>
    [Column(4)] public string? cost { get; set; }
    [Column(5)] public string? attrEffect { get; set; }
}

[Config]
public sealed class DeviceLevelPlanCategory : MultiKeyTable<DeviceLevelPlanCategory, DeviceLevelPlan>;
