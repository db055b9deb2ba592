using System.Numerics;
using Orv.EventType;
using PB;

namespace Orv;

// What beams and force fields touch for longer.
public static partial class BulletComponentSystem
{
    public static void AddlaserHitRecord(this BulletComponent self, Unit hitUnit, int index, int type)
    {
        if (type == Part && !self.IsPenetratedShield && hitUnit.GetComponent<ShieldComponent>() is { IsShieldEnabled: true })
        {
            return;
        }

        var key = type == Shield ? hitUnit.Id + XPlayDefine.BaseShieldId : hitUnit.Id;
        if (self.laserHitUnits.TryGetValue(key, out var known))
        {
            known.isActive = true;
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

        // These two begin to harm after their first interval, the others at once.
        contact.dmgCd = self.SkillType is ESkillType.Laser or ESkillType.SpitFire ? 0 : self.MouthData?.roundIntervalTime ?? 0;
    }

    public static void ResetLaserHitUnits(this BulletComponent self)
    {
        foreach (var contact in self.laserHitUnitsList)
        {
            contact.isActive = false;
        }
    }

    /// <summary>Keeps where a ray of the picture has met a unit that the beam touches.</summary>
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
    /// Harms all that the beam touches, from the mouth to the first unit that stops it. One that fades is only seen.
    /// </summary>
    public static void UpdateLaserDamage(this BulletComponent self)
    {
        if (self.IsFadingOut
            || self.Bullet?.Owner?.GetComponent<EmitterMouthComponent>()?.MouthData is not { roundIntervalTime: var interval })
        {
            return;
        }

        // An answer to a hit may end the beam, which empties the list.
        for (var i = 0; i < self.laserHitUnitsList.Count; i++)
        {
            var contact = self.laserHitUnitsList[i];
            if (!contact.isActive || contact.hurt is not { IsDisposed: false, IsDead: false } hurt)
            {
                continue;
            }

            var stops = !contact.canBePenetrated;
            if (contact.dmgCd >= interval)
            {
                contact.dmgCd = 0;
                self.CallDamage(hurt, contact.intersectIndex, contact.intersectType);
            }

            contact.dmgCd += StepTime;
            if (stops)
            {
                return;
            }
        }
    }

    /// <summary>Harms all in a force field now and then.</summary>
    public static void UpdateForceFieldDmg(this BulletComponent self)
    {
        self.HaloRunningTime += StepTime;
        if (self.HaloRunningTime < self.BulletData?.haloInterval || self.Bullet is not { } bullet)
        {
            return;
        }

        self.HaloRunningTime = 0;
        if (self.HaloRange < 1 || bullet.GetComponent<AOIEntity>() is not { } sight)
        {
            return;
        }

        var seen = sight.GetSeeUnitList();
        var isEditor = MonoBridge.Instance.IsSkillEditorMode;
        for (var i = 0; i < seen.Count && !self.IsDisposed; i++)
        {
            if (seen[i].Unit is { IsActive: true } unit
                && unit.EntityType is not (EntityType.Orv_Emitter or EntityType.Orv_EmitterMouth or EntityType.Orv_Bullet)
                && (isEditor || self.CheckDeviceType(unit)) && self.IsCanHitUnit(unit)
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
