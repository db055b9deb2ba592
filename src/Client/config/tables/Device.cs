namespace Orv.Config;

/// <summary>A device of a ship: a weapon, a tactical device or any other equipment.</summary>
public sealed class Device : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int deviceId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? role { get; set; }
    [Column(5)] public string? iconRN { get; set; }

    /// <summary>The sprite on the device's button.</summary>
    [Column(6)] public string? skillIconRN { get; set; }

    [Column(7)] public int display { get; set; }
    [Column(8)] public int[]? dropInfoList { get; set; }
    [Column(9)] public string? desc { get; set; }
    [Column(10)] public string? skillDesc { get; set; }
    [Column(11)] public int rare { get; set; }
    [Column(12)] public int[]? blockSizeId { get; set; }

    /// <summary>1 a normal device, 2 a tactical one.</summary>
    [Column(13)] public int deviceType { get; set; }

    /// <summary>1 a weapon, with a row in the weapon table; anything else has one in the auxiliary table.</summary>
    [Column(14)] public int mainType { get; set; }

    /// <summary>The kind of tactical device.</summary>
    [Column(15)] public int subType { get; set; }

    [Column(16)] public int[]? tipsTags { get; set; }
    [Column(17)] public int cpu { get; set; }
    [Column(18)] public int mass { get; set; }
    [Column(19)] public int energyCost { get; set; }

    /// <summary>Milliseconds until it can be used for the first time.</summary>
    [Column(20)] public int preCoolDown { get; set; }

    /// <summary>Milliseconds between uses.</summary>
    [Column(21)] public int coolDown { get; set; }

    /// <summary>How often it can be used in a battle.</summary>
    [Column(22)] public int availableNum { get; set; }

    [Column(23)] public int[]? equipLimit { get; set; }
    [Column(24)] public int[]? dropPlanId { get; set; }

    /// <summary>The number of its skill and emitter data.</summary>
    [Column(25)] public int skillRenderId { get; set; }

    /// <summary>The battle that shows what it does.</summary>
    [Column(26)] public int deviceShowId { get; set; }

    [Column(27)] public int aiUseType { get; set; }
}

[Config]
public sealed class DeviceCategory : ConfigTable<DeviceCategory, Device>;
