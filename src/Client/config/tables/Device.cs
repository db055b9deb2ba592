namespace Orv.Config;

/// <summary>Ship device: a weapon, a tactical device or other equipment.</summary>
public sealed class Device : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int deviceId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? role { get; set; }
    [Column(5)] public string? iconRN { get; set; }

    /// <summary>Name of the sprite on the button that triggers the device.</summary>
    [Column(6)] public string? skillIconRN { get; set; }

    [Column(7)] public int display { get; set; }
    [Column(8)] public int[]? dropInfoList { get; set; }
    [Column(9)] public string? desc { get; set; }
    [Column(10)] public string? skillDesc { get; set; }
    [Column(11)] public int rare { get; set; }
    [Column(12)] public int[]? blockSizeId { get; set; }

    /// <summary>1 = normal device, 2 = tactical device.</summary>
    [Column(13)] public int deviceType { get; set; }

    /// <summary>
    /// 1 = weapon, with details in <see cref="DeviceTypeWeapon"/>. Other values have their details in
    /// <see cref="DeviceTypeAuxiliary"/>.
    /// </summary>
    [Column(14)] public int mainType { get; set; }

    /// <summary>Subtype of the device: a value of DeviceSubTypeEnum.</summary>
    [Column(15)] public int subType { get; set; }

    [Column(16)] public int[]? tipsTags { get; set; }
    [Column(17)] public int cpu { get; set; }
    [Column(18)] public int mass { get; set; }
    [Column(19)] public int energyCost { get; set; }

    /// <summary>Milliseconds until the first use in a battle.</summary>
    [Column(20)] public int preCoolDown { get; set; }

    /// <summary>Cooldown between uses in milliseconds.</summary>
    [Column(21)] public int coolDown { get; set; }

    /// <summary>Maximum number of uses per battle.</summary>
    [Column(22)] public int availableNum { get; set; }

    [Column(23)] public int[]? equipLimit { get; set; }
    [Column(24)] public int[]? dropPlanId { get; set; }

    /// <summary>Id of the data that describes its projectiles and effects.</summary>
    [Column(25)] public int skillRenderId { get; set; }

    /// <summary>Id of the battle that demonstrates the device (<see cref="DeviceShow"/>).</summary>
    [Column(26)] public int deviceShowId { get; set; }

    [Column(27)] public int aiUseType { get; set; }
}

[Config]
public sealed class DeviceCategory : ConfigTable<DeviceCategory, Device>;
