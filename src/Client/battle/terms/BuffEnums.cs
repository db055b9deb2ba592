/*
 * Classifies buffs separately by effect, by whether they help or harm, and by how they are
 * displayed.
 */
namespace FleetClient;

/// <summary>
/// None is -2, not zero, so an unset field of this type reads as Attribute; assign None explicitly.
/// </summary>
public enum BuffEffectTypeEnum
{
    None = -2, Useless = -1, Attribute = 0, HurtValue = 1, SPStructHpHurt = 2, SPReduceEenergyPoiont = 3,
    SPReduceEenergyPercent = 4, SPHitedByLaser = 5, SPArmorRecover = 6, SPShieldRecover = 7, DisableNormalDevice = 201,
    DisableAllDevice = 202, Invisibility = 204, Ridicule = 205, SPForbiddenTransition = 206, ImmunityBuff = 301,
    Invincible = 302, RemoveBuff = 303, Locked = 304,
}

/// <summary>Whether a buff is positive or negative.</summary>
public enum BuffSubTypeEnum { Other = 0, Enhance = 1, Weaken = 2 }

public enum BuffVisualEffectTypeEnum { None = 0, Normal = 1, BuffCount = 2 }
