using System.Numerics;
using Orv.EventType;

namespace Orv;

/// <summary>Data of a projectile that its effects need, from the battle world or from a replay.</summary>
/// <param name="Shot">Component of the projectile.</param>
/// <param name="Mouth">Start position. Null until a replay has set it.</param>
/// <param name="Hits">Contacts of a beam, sorted by distance from the mouth.</param>
internal readonly record struct ShotEffectData(
    Entity Shot, ESkillType Skill, BulletData? Data, Vector3? Mouth, List<UnitIntersects> Hits)
{
    public bool IsRecorded => Shot is ReplayBulletComponent;

    /// <summary>Maximum length of a beam. If it is aimed at a position, it ends there.</summary>
    public float Length => (Shot as BulletComponent)?.m_maxDistance ?? Data?.maxDistance ?? 0;

    /// <summary>Data of a unit's projectile. Null for units that aren't projectiles.</summary>
    public static ShotEffectData? FromUnit(Unit unit) =>
        unit.EntityType != PB.EntityType.Orv_Bullet ? null
        : unit.GetComponent<BulletComponent>() is { } bullet
            ? new ShotEffectData(bullet, bullet.SkillType, bullet.BulletData, unit.Owner?.position, bullet.laserHitUnitsList)
        : unit.GetComponent<ReplayBulletComponent>() is { } replayBullet
            ? new ShotEffectData(
                replayBullet, replayBullet.SkillType, replayBullet.BulletData, replayBullet.HasMouthPos ? replayBullet.MouthPos
                    : null,
                replayBullet.laserHitUnitsList)
        : null;

    /// <summary>Contact between the beam and its target. In replays this is always the first one.</summary>
    public UnitIntersects? FindContact(Unit target) => Shot is BulletComponent bullet
        ? bullet.laserHitUnits.GetValueOrDefault(target.Id)
            ?? bullet.laserHitUnits.GetValueOrDefault(target.Id + XPlayDefine.BaseShieldId)
        : Hits[0];

    /// <summary>
    /// Stores the position where the beam hits a unit's surface. Replays don't distinguish shields from their ships.
    /// </summary>
    public void SetHitPoint(long id, bool isShield, Vector3 point)
    {
        if (Shot is BulletComponent bullet)
        {
            bullet.CheckLaserHitPos(isShield ? id + XPlayDefine.BaseShieldId : id, point);
        }
        else
        {
            (Shot as ReplayBulletComponent)?.CheckLaserHitPos(id, point);
        }
    }
}
