using System.Numerics;
using Orv.EventType;
using PB;

namespace Orv;

// Lasting contacts of beams and force fields.
public static partial class BulletComponentSystem
{
    public static void AddlaserHitRecord(this BulletComponent self, Unit hitUnit, int index, int type)
    {
        if (type == Part && !self.IsPenetratedShield && hitUnit.GetComponent<ShieldComponent>() is { IsShieldEnabled: true })
        {
            return;
        }

        var key = type == Shield ? hitUnit.Id + XPlayDefine.BaseShieldId : hitUnit.Id;
        if (self.laserHitUnits.TryGetValue(key, out var existing))
        {
            existing.isActive = true;
            return;
        }

        hitUnit.Retain();
        var contact = MonoPool.Instance.Fetch<UnitIntersects>();
        (contact.bullet, contact.hurt, contact.intersectType, contact.intersectIndex) = (self.Bullet, hitUnit, type, index);
        (contact.isActive, contact.canBePenetrated) = (true, BulletHelper.IsPenetrate(hitUnit, self.BulletData!));
        self.laserHitUnits.Add(key, contact);
        if (MonoBridge.Instance.IsSkillEditorMode && hitUnit.EntityType == EntityType.Orv_Bullet)
        {
            self.CallDamage(hitUnit, index, type);
            GetManager()?.RemoveBullet(hitUnit);
        }

        // Lasers and SpitFire first do damage after an interval, other beams at once.
        contact.dmgCd = self.SkillType is ESkillType.Laser or ESkillType.SpitFire ? 0 : self.MouthData?.roundIntervalTime ?? 0;
    }

    public static void ResetLaserHitUnits(this BulletComponent self)
    {
        foreach (var contact in self.laserHitUnitsList)
        {
            contact.isActive = false;
        }
    }

    /// <summary>
    /// Stores the position where the beam's visible ray hits a unit. Returns false if the beam isn't in contact with the
    /// unit.
    /// </summary>
    public static bool CheckLaserHitPos(this BulletComponent self, long id, Vector3 hitPoint)
    {
        if (!self.laserHitUnits.TryGetValue(id, out var contact))
        {
            return false;
        }

        contact.hitPoint = hitPoint;
        return true;
    }

    /// <summary>
    /// Damages all units in contact with the beam, from the mouth to the first one that stops it. A beam that fades out does
    /// no damage.
    /// </summary>
    public static void UpdateLaserDamage(this BulletComponent self)
    {
        if (self.IsFadingOut
            || self.Bullet?.Owner?
                .GetComponent<EmitterMouthComponent>()?.MouthData is not { roundIntervalTime: var damageInterval })
        {
            return;
        }

        // Not foreach: the reply to a hit may end the beam, which clears the list.
        for (var i = 0; i < self.laserHitUnitsList.Count; i++)
        {
            var contact = self.laserHitUnitsList[i];
            if (!contact.isActive || contact.hurt is not { IsDisposed: false, IsDead: false } target)
            {
                continue;
            }

            var isBlocked = !contact.canBePenetrated;
            if (contact.dmgCd >= damageInterval)
            {
                contact.dmgCd = 0;
                self.CallDamage(target, contact.intersectIndex, contact.intersectType);
            }

            contact.dmgCd += StepMilliseconds;
            if (isBlocked)
            {
                return;
            }
        }
    }

    /// <summary>Damages all units in a force field at regular intervals.</summary>
    public static void UpdateForceFieldDmg(this BulletComponent self)
    {
        self.HaloRunningTime += StepMilliseconds;
        if (self.HaloRunningTime < self.BulletData?.haloInterval || self.Bullet is not { } bullet)
        {
            return;
        }

        self.HaloRunningTime = 0;
        if (self.HaloRange < 1 || bullet.GetComponent<AOIEntity>() is not { } aoiEntity)
        {
            return;
        }

        var visibleEntities = aoiEntity.GetSeeUnitList();
        var isSkillEditor = MonoBridge.Instance.IsSkillEditorMode;
        for (var i = 0; i < visibleEntities.Count && !self.IsDisposed; i++)
        {
            if (visibleEntities[i].Unit is { IsActive: true } unit
                && unit.EntityType is not (EntityType.Orv_Emitter or EntityType.Orv_EmitterMouth or EntityType.Orv_Bullet)
                && (isSkillEditor || self.CheckDeviceType(unit)) && self.IsCanHitUnit(unit)
                && Vector3.Distance(unit.position, bullet.position) <= self.HaloRange * 0.5f)
            {
                self.CallDamage(unit, 0, Part);
            }
        }
    }

    internal static void DestroyContacts(this BulletComponent self)
    {
        if (self.BeamContacts != BeamContacts.None)
        {
            self.BeamContacts.Reset();
            self.BeamContacts = BeamContacts.None;
        }

        self.HitRecords.Clear();
    }

    private static void SortLaserHits(this BulletComponent self)
    {
        self.laserHitUnitsList.Clear();
        self.laserHitUnitsList.AddRange(self.laserHitUnits.Values);
        self.laserHitUnitsList.Sort(static (a, b) => a.Distance().CompareTo(b.Distance()));
    }
}
