namespace FleetClient;

/// <summary>
/// Attributes of battle units, with the ids used in messages. Ids that no code needs by name are missing here, but are valid
/// too. Rates are in 1/10000, times in milliseconds.
/// </summary>
public enum AttributeTypeEnum
{
    None = 0,
    Mass = 1051,

    // Engine and radar of a ship.
    SP_Propulsion = 1052, SP_MaxMoveSpeed = 1053, SP_MaxRoteSpeed = 1055, SP_RadarRadius = 1056,

    // Collision factors of a ship.
    SP_CollisionFactorHead = 1061, SP_CollisionFactorSide = 1062, SP_CollisionFactorTail = 1063,
    SP_CollisionFactorShield = 1064,

    // Combat attributes of a ship.
    SP_StructureMaxHp = 1101, SP_MaxEnergy = 1110, SP_InitialEnergyPercent = 1111, SP_HitRate = 1113, SP_MissRate = 1114,
    SP_Crit = 1115, SP_CritDef = 1116, SP_CritDamage = 1117, SP_CritDamageDef = 1118, SP_DamagePromoteRate = 1119,
    SP_BeHurtRate = 1120, SP_TacticsDamageRate = 1121, SP_GetTacticsDamageRate = 1122, SP_BeHurtRateHead = 1125,
    SP_BeHurtRateTail = 1126, SP_BeHurtRateLeft = 1127, SP_BeHurtRateRight = 1128, SP_ShieldMaxHp = 1129,
    SP_MuzzleCoolDownRatio = 1139, SP_TacticalDeviceCoolDownRatio = 1140, SP_MinusMineBuiltinCd = 1150,
    SP_AddTransitionMaxDis = 1151, SP_AddRoamCannonNum = 1152,

    // Devices and their projectiles.
    Device_BulleMaxHp = 1253, Device_MinShootRange = 1254, Device_MaxShootRange = 1255, Device_LifeTime = 1256,
    Device_LifeTDistance = 1257, Device_MaxSpeed = 1258, Device_RangeOfAction = 1261, Device_HaloRange = 1262,
    Device_HaloDuration = 1263, Device_FighterNum = 1264, Device_UseNum = 1301, Device_PreCoolDown = 1302,
    Device_CoolDown = 1303, Device_EnergyCost = 1304, Device_HitRate = 1305, Device_Crit = 1306, Device_CritDamage = 1307,
    Device_MinDamage = 1308, Device_MaxDamage = 1309, Device_BufferRate = 1310, Device_BufferDurationTime = 1311,
    Device_PenetrationRate = 1313, Device_TransitionValue = 1500,

    // Limits for a ship's rates.
    SP_MaxMissRate = 1801, SP_MaxCritRate = 1802, SP_MaxFreeDamageRate = 1803, SP_MaxPartFreeDamageRate = 1804,

    // Current and maximum hit points of a ship's parts, and its energy.
    SP_StructureHp = 2101, SP_StructureHpHead = 2102, SP_StructureHpTail = 2103, SP_StructureHpLeft = 2104,
    SP_StructureHpRight = 2105, SP_ArmorHpHead = 2106, SP_ArmorHpTail = 2107, SP_ArmorHpLeft = 2108,
    SP_ArmorHpRight = 2109, SP_Energy = 2110, SP_StructureMaxHpHead = 2111, SP_StructureMaxHpTail = 2112,
    SP_StructureMaxHpLeft = 2113, SP_StructureMaxHpRight = 2114, SP_ArmorMaxHpHead = 2115, SP_ArmorMaxHpTail = 2116,
    SP_ArmorMaxHpLeft = 2117, SP_ArmorMaxHpRight = 2118, SP_ShieldHp = 2119,

    // Asteroids and similar objects.
    ElementHp = 2201, ElementSpeed = 2202,
}
