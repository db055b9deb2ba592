namespace Orv.Config;

/// <summary>One level of a device's buff, with the attribute changes it causes.</summary>
public sealed class DeviceBuffLevelPlan : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int buffLevelPlanId { get; set; }
    [KeyColumn(3)] public int level { get; set; }
    [Column(4)] public string? attrEffect { get; set; }
}

[Config]
public sealed class DeviceBuffLevelPlanCategory : MultiKeyTable<DeviceBuffLevelPlanCategory, DeviceBuffLevelPlan>;
