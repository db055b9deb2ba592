namespace Orv.Config;

/// <summary>Details of a device that isn't a weapon. Has the same id as its device.</summary>
public sealed class DeviceTypeAuxiliary : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int deviceId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? role { get; set; }
    [Column(5)] public string? describe { get; set; }
    [Column(6)] public int rare { get; set; }
    [Column(7)] public int tacticalLaunchType { get; set; }

    /// <summary>Type of friendly unit that it affects (EntityType).</summary>
    [Column(8)] public int targetType { get; set; }

    /// <summary>Types of enemy units that the device affects (EntityType).</summary>
    [Column(9)] public int[]? target { get; set; }

    /// <summary>Further types of friendly units that the device affects.</summary>
    [Column(10)] public int[]? partner { get; set; }

    /// <summary>Further types of enemy units that the device affects.</summary>
    [Column(11)] public int[]? enemy { get; set; }

    [Column(12)] public int priority { get; set; }
    [Column(13)] public int specialDevice { get; set; }
    [Column(14)] public int coolTime { get; set; }
    [Column(15)] public int maxHp { get; set; }
    [Column(16)] public int minShootRange { get; set; }

    /// <summary>Maximum distance to a target in world units.</summary>
    [Column(17)] public int maxShootRange { get; set; }

    [Column(18)] public int bufferRate { get; set; }
    [Column(19)] public string? buffID { get; set; }
    [Column(20)] public int levelPlanID { get; set; }
    [Column(21)] public int effectID { get; set; }
    [Column(22)] public int extraDamagePercent { get; set; }
    [Column(23)] public int extraBufferRate { get; set; }
    [Column(24)] public int extraBuffID { get; set; }
    [Column(25)] public string? otherAttr { get; set; }
    [Column(26)] public int score { get; set; }
}

[Config]
public sealed class DeviceTypeAuxiliaryCategory : ConfigTable<DeviceTypeAuxiliaryCategory, DeviceTypeAuxiliary>;
