using FleetClient;

namespace Orv;

public static class BulletManagerComponentSystem
{
    /// <summary>Id of the device whose projectiles the camera follows.</summary>
    private const int FollowedDeviceId = 2704512;

    /// <summary>Adds a bullet in the next step. It can't be removed before.</summary>
    public static void AddBullet(this BulletManagerComponent self, Unit unit)
    {
        unit.Retain();
        self.waitAddBullets.Add(unit);
        if (unit.GetOwnerEmitter()?.GetComponent<EmitterComponent>() is { DeviceId: FollowedDeviceId })
        {
            unit.Retain();
            self.specialBullet = unit;
        }
    }

    /// <summary>Marks a bullet as dead and removes it in the next step.</summary>
    public static void RemoveBullet(this BulletManagerComponent self, Unit? unit)
    {
        if (unit is not null && self.allBullets.ContainsKey(unit.Id) && !self.waitRemoveBullets.Contains(unit))
        {
            unit.Retain();
            unit.IsDead = true;
            self.waitRemoveBullets.Add(unit);
        }
    }

    /// <summary>
    /// Like <see cref="RemoveBullet"/>, for a bullet that was shot down. It triggers no follow-up emitter for expired
    /// bullets.
    /// </summary>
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
        self.EndRemovedBullets();
        foreach (var (id, unit) in self.allBullets)
        {
            if (unit.IsDisposed)
            {
                // The bullet was ended by its mouth.
                self.allBullets.Remove(id);
                unit.Release();
            }
            else if (unit.IsActive && unit.GetComponent<BulletComponent>() is { } bullet)
            {
                bullet.CheckAllUnitsCollision();
            }
        }
    }

    /// <summary>Ends the bullet and informs its mouth.</summary>
    /// <returns>False if the bullet had already ended.</returns>
    /// <param name="self">The bullet.</param>
    /// <param name="isActiveDestroy">True if the bullet is ended by its mouth, which then isn't notified.</param>
    public static bool DoDestroy(this BulletComponent self, bool isActiveDestroy)
    {
        if (self.IsDisposed || self.Bullet is not { } bullet)
        {
            return false;
        }

        // Follow-up bullets may share ids, which the judge needs until the cast is over.
        if (!self.IsRelay)
        {
            SkillEntityManager.Instance.Remove(self.JudgeEntityId, (int)self.AtkUid, (SkillTypeEnum)(int)self.SkillType);
        }

        if (!isActiveDestroy)
        {
            bullet.Owner?.GetComponent<EmitterMouthComponent>()?.BulletDestroy(bullet);
        }

        bullet.GetParent<UnitComponent>()?.Remove(bullet);
        return true;
    }

    private static void EndRemovedBullets(this BulletManagerComponent self)
    {
        // Not foreach: the end of a bullet may create others and remove them.
        for (var i = 0; i < self.waitRemoveBullets.Count; i++)
        {
            var unit = self.waitRemoveBullets[i];
            if (self.allBullets.Remove(unit.Id, out var bullet))
            {
                bullet.Release();
            }

            unit.GetComponent<BulletComponent>()?.DoDestroy(isActiveDestroy: false);
            unit.Release();
        }

        self.waitRemoveBullets.Clear();
    }
}
