using FleetClient;

namespace Orv;

public static class BulletManagerComponentSystem
{
    /// <summary>The device whose shots the camera follows.</summary>
    private const int FollowedDevice = 2704512;

    /// <summary>The bullet lives from the next step on; until then it can't be removed.</summary>
    public static void AddBullet(this BulletManagerComponent self, Unit unit)
    {
        unit.Retain();
        self.waitAddBullets.Add(unit);
        if (unit.GetOwnerEmitter()?.GetComponent<EmitterComponent>() is { DeviceId: FollowedDevice })
        {
            unit.Retain();
            self.specialBullet = unit;
        }
    }

    /// <summary>The bullet is dead at once, and gone with the next step.</summary>
    public static void RemoveBullet(this BulletManagerComponent self, Unit? unit)
    {
        if (unit is not null && self.allBullets.ContainsKey(unit.Id) && !self.waitRemoveBullets.Contains(unit))
        {
            unit.Retain();
            unit.IsDead = true;
            self.waitRemoveBullets.Add(unit);
        }
    }

    /// <summary>The same for one that others have shot down, which doesn't break up any more.</summary>
    public static void ShootDown(this BulletManagerComponent self, Unit? unit)
    {
        if (unit?.GetComponent<BulletComponent>() is { } bullet)
        {
            bullet.DestroyType = EBulletDestroyType.Hit;
        }

        self.RemoveBullet(unit);
    }

    public static void FixedUpdate(this BulletManagerComponent self)
    {
        foreach (var unit in self.waitAddBullets)
        {
            if (unit.IsDisposed)
            {
                unit.Release();
            }
            else
            {
                self.allBullets[unit.Id] = unit;
            }
        }

        self.waitAddBullets.Clear();
        self.EndRemoved();
        foreach (var (id, unit) in self.allBullets)
        {
            if (unit.IsDisposed)
            {
                // Its mouth has ended it.
                self.allBullets.Remove(id);
                unit.Release();
            }
            else if (unit.IsActive && unit.GetComponent<BulletComponent>() is { } bullet)
            {
                bullet.CheckAllUnitsCollision();
            }
        }
    }

    /// <returns>Whether there was anything to end.</returns>
    /// <param name="self">The bullet.</param>
    /// <param name="isActiveDestroy">Whether its mouth ends it, and needn't be told.</param>
    public static bool DoDestroy(this BulletComponent self, bool isActiveDestroy)
    {
        if (self.IsDisposed || self.Bullet is not { } bullet)
        {
            return false;
        }

        // Those that go on where others ended may share their numbers, which the judge knows until the cast is over.
        if (!self.IsRelay)
        {
            SkillEntityManager.Instance.Remove(self.JudgedId, (int)self.AtkUid, (SkillTypeEnum)(int)self.SkillType);
        }

        if (!isActiveDestroy)
        {
            bullet.Owner?.GetComponent<EmitterMouthComponent>()?.BulletDestroy(bullet);
        }

        bullet.GetParent<UnitComponent>()?.Remove(bullet);
        return true;
    }

    private static void EndRemoved(this BulletManagerComponent self)
    {
        // What ends here may raise others and have them removed.
        for (var i = 0; i < self.waitRemoveBullets.Count; i++)
        {
            var unit = self.waitRemoveBullets[i];
            if (self.allBullets.Remove(unit.Id, out var known))
            {
                known.Release();
            }

            unit.GetComponent<BulletComponent>()?.DoDestroy(isActiveDestroy: false);
            unit.Release();
        }

        self.waitRemoveBullets.Clear();
    }
}
