namespace Orv.Config;

/// <summary>A short battle that shows what a device does.</summary>
public sealed class DeviceShow : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? desc { get; set; }
    [Column(3)] public int battleId { get; set; }

    /// <summary>Milliseconds.</summary>
    [Column(4)] public int duration { get; set; }

    /// <summary>Milliseconds until the preview's effect.</summary>
    [Column(5)] public int uiEffectDelay { get; set; }

    /// <summary>2 when the player's ships leave their tactical devices alone; otherwise they use them.</summary>
    [Column(6)] public int launchType { get; set; }

    /// <summary>Where the preview's target is: x, y and z.</summary>
    [Column(7)] public int[]? targetPos { get; set; }
}

[Config]
public sealed class DeviceShowCategory : ConfigTable<DeviceShowCategory, DeviceShow>;
