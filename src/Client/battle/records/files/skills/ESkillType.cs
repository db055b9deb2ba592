/*
 * Numbers the weapon types that EmitterData stores as its skillType, where the initial value is
 * Bullet, not None.
 */
namespace Orv;

/// <summary>Weapon type of an emitter.</summary>
public enum ESkillType
{
    None = 0,
    Bullet = 1,
    Torpedo = 2,
    Missile = 3,
    EnergyCannon = 4,
    Laser = 5,
    MainArtillery = 6,
    Teleport = 7,
    Buff = 8,
    EMP = 9,
    SweepLaser = 10,
    ForceField = 11,
    SentriesSatellite = 12,
    EmptyTorpedo = 13,
    SpitFire = 14,
}
