namespace Orv.Config;

/// <summary>Details of a weapon. Has the same id as its device.</summary>
public sealed class DeviceTypeWeapon : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int deviceId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? role { get; set; }
    [Column(5)] public string? describe { get; set; }
    [Column(6)] public int rare { get; set; }

    /// <summary>1 = shows a warning before firing; 21 = aims at the target's position at launch.</summary>
    [Column(7)] public int tacticalLaunchType { get; set; }

    /// <summary>Type of friendly unit that its projectiles react to (EntityType).</summary>
    [Column(8)] public int targetType { get; set; }

    /// <summary>Types of enemy units that its projectiles hit (EntityType).</summary>
    [Column(9)] public int[]? target { get; set; }

    /// <summary>Further types of friendly units that its projectiles react to.</summary>
    [Column(10)] public int[]? partner { get; set; }

    /// <summary>Further types of enemy units that its projectiles hit.</summary>
    [Column(11)] public int[]? enemy { get; set; }

    [Column(12)] public int priority { get; set; }
    [Column(13)] public int partCD { get; set; }
    [Column(14)] public int muzzleGroup { get; set; }
    [Column(15)] public int muzzleCD { get; set; }
    [Column(16)] public int maxHp { get; set; }
    [Column(17)] public int minShootRange { get; set; }

    /// <summary>Maximum distance to the target in world units.</summary>
    [Column(18)] public int maxShootRange { get; set; }

    [Column(19)] public int hitRate { get; set; }
    [Column(20)] public int crit { get; set; }
    [Column(21)] public int critDamage { get; set; }
    [Column(22)] public int damageCalType { get; set; }
    [Column(23)] public int damageType { get; set; }

    /// <summary>Minimum damage of a hit.</summary>
    [Column(24)] public int damage1 { get; set; }

    /// <summary>Maximum damage of a hit.</summary>
    [Column(25)] public int damage2 { get; set; }

    [Column(26)] public int bufferRate { get; set; }
    [Column(27)] public string? buffID { get; set; }
    [Column(28)] public int levelPlanID { get; set; }
    [Column(29)] public int effectID { get; set; }
    [Column(30)] public int extraDamagePercent { get; set; }
    [Column(31)] public int extraBufferRate { get; set; }
    [Column(32)] public int extraBuffID { get; set; }

    /// <summary>Id of the drone or satellite that it launches; 0 for none.</summary>
    [Column(33)] public int droneId { get; set; }

    /// <summary>JSON: pairs of attribute id and value, applied to each launched drone.</summary>
    [Column(34)] public string? otherAttr { get; set; }

    [Column(35)] public int score { get; set; }
}

[Config]
public sealed class DeviceTypeWeaponCategory : ConfigTable<DeviceTypeWeaponCategory, DeviceTypeWeapon>;
