namespace Orv.Config;

/// <summary>Short battle that demonstrates a device.</summary>
public sealed class DeviceShow : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? desc { get; set; }
    [Column(3)] public int battleId { get; set; }

    /// <summary>Duration of the preview in milliseconds.</summary>
    [Column(4)] public int duration { get; set; }

    /// <summary>Delay in milliseconds after which the preview's effect appears on the panel.</summary>
    [Column(5)] public int uiEffectDelay { get; set; }

    /// <summary>2 if the player's ships must not use their tactical devices.</summary>
    [Column(6)] public int launchType { get; set; }

    /// <summary>Position of the target: x, y, z.</summary>
    [Column(7)] public int[]? targetPos { get; set; }
}

[Config]
public sealed class DeviceShowCategory : ConfigTable<DeviceShowCategory, DeviceShow>;
