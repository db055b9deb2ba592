/*
 * Finds what a bullet touches and carries out the results. CheckAllUnitsCollision filters the
 * units in sight and passes overlaps to AddContact. For a beam this stores a contact that
 * UpdateLaserDamage uses later; for other bullets it leads to BulletBoom, which handles explosion,
 * hit and removal. HitRecords keeps a unit from being hit again while its record exists.
 * CallDamage may end the bullet before it returns, so the code checks IsDisposed after it.
 */
using System.Numerics;
using Orv.EventType;
using PB;

namespace Orv;

// Collision tests and their effects.
public static partial class BulletComponentSystem
{
    /// <summary>
    /// Kind of surface that was touched. For a beam, a Part contact is ignored while the unit's
    /// shield is enabled, unless the beam penetrates shields. Shield contacts get a key of their
    /// own, shifted by BaseShieldId.
    /// </summary>
    private const int Part = 0;
    private const int Shield = 1;

    /// <summary>Duration of hit effects in seconds.</summary>
    private const float HitEffectTime = 3;

    /// <summary>Tests all units in sight. A bullet hits each overlapping unit once. A beam stores its contacts.</summary>
    public static void CheckAllUnitsCollision(this BulletComponent self)
    {
        // A radius of 0 switches the tests off, for beams too, whatever their collider. A bullet
        // that isn't activated yet touches nothing.
        if (!self.IsActivated || self.BulletData is not { radius: not 0 } data || self.Bullet is not { } bullet
            || bullet.GetComponent<CollisionComponent>() is not { } bulletCollision
            || bullet.GetComponent<AOIEntity>() is not { } aoiEntity)
        {
            return;
        }

        // Marks the stored contacts as inactive. The tests below set those that still overlap to
        // active again, and UpdateLaserDamage skips the rest.
        self.ResetLaserHitUnits();
        var isBeam = self.IsLaserType();
        var visibleEntities = aoiEntity.GetSeeUnitList();

        // Not foreach: the judge may reply to a hit at once, and the reply may end the bullet.
        for (var i = 0; i < visibleEntities.Count && !self.IsDisposed; i++)
        {
            // Check this first: most objects near a bullet are bullets of its own side.
            if (visibleEntities[i].Unit is not { } unit
                || (unit.EntityType == EntityType.Orv_Bullet && unit.campId == bullet.campId)
                || !unit.IsActive || !self.CanCollide(bullet, unit, data, isBeam)
                || unit.GetComponent<CollisionComponent>() is not { } unitCollision)
            {
                continue;
            }

            var hitResults = unitCollision.IsIntersect(bulletCollision, self.IsPenetratedShield, isBeam);
            for (var j = 0; j < hitResults.Count && !self.IsDisposed; j++)
            {
                if (hitResults[j] is { isIntersect: true, index: var index, type: var type })
                {
                    self.AddContact(bullet, unit, index, type, isBeam, visibleEntities);
                }
            }
        }

        if (self.laserHitUnits.Count > 0)
        {
            // UpdateLaserDamage walks this list and stops at the first unit that blocks the beam,
            // so the order decides who is damaged.
            self.SortLaserHits();
        }
    }

    /// <summary>
    /// Cheap tests before the exact intersection. Beams skip the distance test. A laser passes
    /// through ships other than its target, but can still touch units of other types.
    /// </summary>
    private static bool CanCollide(this BulletComponent self, Unit bullet, Unit unit, BulletData data, bool isBeam) =>
        (isBeam || Vector3.DistanceSquared(unit.position, bullet.position) <= data.maxDistance * data.maxDistance)
        && self.CanDamage(bullet, unit)
        && !(self.SkillType == ESkillType.Laser && unit.EntityType == EntityType.Orv_Spaceship
            && unit != bullet.TargetUnit);

    /// <summary>True if the bullet can damage this unit, by a hit or an explosion.</summary>
    private static bool CanDamage(this BulletComponent self, Unit bullet, Unit unit)
    {
        // The bullet itself, its attacker, emitters and mouths are never damaged.
        if (unit == bullet || unit.Id == self.AtkUid || unit.EntityType is EntityType.Orv_Emitter or EntityType.Orv_EmitterMouth)
        {
            return false;
        }

        var isSkillEditor = MonoBridge.Instance.IsSkillEditorMode;
        var isSameSide = unit.CampId == bullet.CampId;
        // Another bullet can be shot down if it is hostile, destroyable and activated, and isn't a
        // beam.
        if (unit.EntityType == EntityType.Orv_Bullet)
        {
            return !isSameSide
                && unit.GetComponent<BulletComponent>() is { BulletData.canBeDestroy: true, IsActivated: true } other
                && !other.IsLaserType() && self.IsCanHitUnit(unit);
        }

        // In the skill editor, units of the same side are spared and the device type isn't
        // checked. Outside it, the side isn't compared here, and CheckDeviceType decides instead.
        return !(isSkillEditor && isSameSide) && (isSkillEditor || self.CheckDeviceType(unit)) && self.IsCanHitUnit(unit)
            && !(unit.EntityType == EntityType.Orv_Drone && unit.GetComponent<DroneInvincibleComponent>() is not null);
    }

    private static void AddContact(
        this BulletComponent self, Unit bullet, Unit unit, int index, int type, bool isBeam, List<AOIEntity> visibleEntities)
    {
        // A beam does its damage over time, so touching a unit doesn't end it.
        if (isBeam)
        {
            self.AddlaserHitRecord(unit, index, type);
            return;
        }

        // Must come before BulletBoom: the record makes CanDamage reject this unit in Explode, so
        // it doesn't take the explosion on top of the direct hit.
        self.AddHitRecord(unit, 0);
        self.DestroyType = EBulletDestroyType.Hit;
        var contact = MonoPool.Instance.Fetch<UnitIntersects>();
        (contact.bullet, contact.hurt, contact.intersectType, contact.intersectIndex) = (bullet, unit, type, index);
        self.BulletBoom(contact, visibleEntities);
    }

    /// <summary>
    /// Handles the end of a bullet or a hit: explosion, effects, and removal unless the bullet passes through its target.
    /// </summary>
    /// <param name="contact">
    /// Contact with the unit that was hit, returned to its pool here. Null if lifetime or range is exceeded.
    /// </param>
    /// <param name="visibleEntities">Units in sight, if the caller already has the list. Null otherwise.</param>
    public static void BulletBoom(this BulletComponent self, UnitIntersects? contact, List<AOIEntity>? visibleEntities)
    {
        if (self.Bullet is not { } bullet || self.BulletData is not { } data)
        {
            contact?.Reset();
            return;
        }

        // A force field just disappears, without explosion or effects.
        if (self.SkillType == ESkillType.ForceField)
        {
            GetManager()?.RemoveBullet(bullet);
            return;
        }

        // The explosion comes before the direct hit, because Hit may remove the bullet.
        if (data.actionRange > 0 && self.SkillType != ESkillType.EMP)
        {
            self.Explode(bullet, data, visibleEntities ?? bullet.GetComponent<AOIEntity>()?.GetSeeUnitList() ?? []);
        }

        if (contact is { hurt: { } target })
        {
            self.Hit(bullet, target, data, contact);
            contact.Reset();
        }
        else if (!self.IsDisposed)
        {
            // Lifetime or range is exceeded. If damage from the explosion has already ended the
            // bullet, this is skipped.
            Play(data.timeOverEffect, data.timeOverEffectScale, data.hitAudio, bullet.position, null, bullet);
            self.DestroyBullet(bullet).Coroutine();
        }
    }

    private static void Hit(this BulletComponent self, Unit bullet, Unit target, BulletData data, UnitIntersects contact)
    {
        // Read before CallDamage, which may end the bullet. With isGrowup, the effect appears at
        // the target instead of the bullet's centre.
        var position = data.isGrowup ? target.position : bullet.position;
        self.CallDamage(target, contact.intersectIndex, contact.intersectType);
        if (self.IsDisposed)
        {
            return;
        }

        Play(data.hitEffectName, data.hitEffectScale, data.hitAudio, position, bullet);
        // EMPs and bullets that penetrate shields fly on after a hit.
        if (self.SkillType != ESkillType.EMP && !self.IsPenetratedShield)
        {
            self.DestroyBullet(bullet).Coroutine();
        }

        // If the target is a bullet itself, it is intercepted: its own effect plays, and the
        // manager shoots it down.
        if (target.GetComponent<BulletComponent>()?.BulletData is { } hitBulletData)
        {
            Play(hitBulletData.interceptEffect, hitBulletData.interceptEffectScale, data.hitAudio, target.position, bullet);
            GetManager()?.ShootDown(target);
        }
    }

    private static void Explode(this BulletComponent self, Unit bullet, BulletData data, List<AOIEntity> visibleEntities)
    {
        for (var i = 0; i < visibleEntities.Count && !self.IsDisposed; i++)
        {
            // CanDamage checks the device type for other units but not for bullets, so that is
            // done here. actionRange is a diameter: with 10 and a ship whose check radius is 3,
            // the explosion reaches the ship up to a distance of 8.
            if (visibleEntities[i].Unit is { IsActive: true } unit && self.CanDamage(bullet, unit)
                && (unit.EntityType != EntityType.Orv_Bullet || self.CheckDeviceType(unit))
                && Vector3.Distance(unit.position, bullet.position) <= GetCheckRadius(unit) + data.actionRange * 0.5f)
            {
                self.AddHitRecord(unit, 0);
                self.CallDamage(unit, 0, Part);
            }
        }
    }

    /// <summary>
    /// Units other than ships count as points.
    /// </summary>
    private static float GetCheckRadius(Unit unit) =>
        unit.EntityType == EntityType.Orv_Spaceship ? unit.GetComponent<CollisionComponent>()?.CheckRadius ?? 0 : 0;

    /// <summary>
    /// Effect scales are stored in 1/10000, so 15000 plays at 1.5 times the size.
    /// </summary>
    private static void Play(
        string? effectName, int scale, string? audioName, Vector3 position, Unit? owner, Unit? sideUnit = null) =>
        Game.EventSystem.Publish(new PlayEffectInPos
        {
            effectName = effectName,
            audioName = audioName,
            disappearTime = HitEffectTime,
            pos = position,
            scale = scale / 10000f,
            owner = owner,
            side = sideUnit,
        });

    public static void AddHitRecord(this BulletComponent self, Unit hitUnit, int type) =>
        self.HitRecords[hitUnit.Id] = new BulletHitRecord { hitUnit = hitUnit, timeToCanHit = 2 };

    /// <summary>
    /// A record under either the unit's id or its shield key blocks a new hit. A disposed bullet
    /// can't hit anything.
    /// </summary>
    public static bool IsCanHitUnit(this BulletComponent self, Unit hitUnit) => !self.IsDisposed
        && !self.HitRecords.ContainsKey(hitUnit.Id) && !self.HitRecords.ContainsKey(hitUnit.Id + XPlayDefine.BaseShieldId);

    /// <summary>Removes the bullet. A beam fades out first.</summary>
    public static async OrvTask DestroyBullet(this BulletComponent self, Unit bullet)
    {
        var fadeTime = self.SkillType == ESkillType.SpitFire ? 600 : 1200;
        // A beam whose lifetime isn't longer than the fade is removed at once, for example a
        // SpitFire beam with a lifetime of 500.
        if (self.IsLaserType() && self.BulletData?.lifeTime > fadeTime)
        {
            // The first call is still waiting and will remove the beam.
            if (self.IsFadingOut)
            {
                return;
            }

            // Also stops the damage, since UpdateLaserDamage returns while this is set.
            self.IsFadingOut = true;
            PlayLaserFadeOut.Instance.bullet = bullet;
            Game.EventSystem.PublishClass(PlayLaserFadeOut.Instance);
            // The result is ignored on purpose of removal: the call below runs even if the wait
            // was cut short.
            await self.Wait(fadeTime);
        }

        GetManager()?.RemoveBullet(bullet);
    }
}
