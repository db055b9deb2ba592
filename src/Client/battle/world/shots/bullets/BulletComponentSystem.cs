using System.Numerics;
using FleetEngine;
using PB;

namespace Orv;

// Update of a bullet in each logic step.
public static partial class BulletComponentSystem
{
    /// <summary>Timers count 33 ms per logic step, but movement uses exactly 1/30 s.</summary>
    private const int StepMilliseconds = 33;
    private const float StepSeconds = 0.033333335f;

    /// <summary>
    /// Maximum length of beams. No battlefield is longer, and an endless beam would search an endless number of grid cells.
    /// </summary>
    private const float MaxBeamLength = 3000;

    /// <summary>Main type of devices that have a row in the weapon table.</summary>
    private const int Weapon = 1;

    public static void FixedUpdate(this BulletComponent self)
    {
        if (self.Bullet is not { IsDead: false } bullet || self.BulletData is not { } data)
        {
            return;
        }

        self.RunningTime += StepMilliseconds;
        if (!self.IsActivated && !(self.IsActivated = self.RunningTime >= self.ActivateTime))
        {
            return;
        }

        self.CheckRangeTargetActivated(bullet);
        self.OnProccedure(bullet, data);
        if (self.IsLaserType() && bullet.Attacker is { IsDead: true })
        {
            self.DestroyBullet(bullet).Coroutine(); // a destroyed ship can't power a beam
        }

        switch (self.SkillType)
        {
            case ESkillType.ForceField:
                self.UpdateForceFieldDmg();
                break;
            case ESkillType.Laser or ESkillType.SpitFire:
                self.EndIfTargetLost(bullet, data);
                self.UpdateMove();
                self.UpdateLaserDamage();
                break;
            case ESkillType.MainArtillery or ESkillType.SweepLaser:
                self.UpdateMove();
                self.UpdateLaserDamage();
                break;
            default:
                self.UpdateFlight(bullet, data);
                break;
        }
    }

    private static void UpdateFlight(this BulletComponent self, Unit bullet, BulletData data)
    {
        if (self.m_maxDistance > 0 && Vector3.Distance(self.SpawnPos, bullet.position) > self.m_maxDistance)
        {
            self.DestroyType = EBulletDestroyType.DisOut;
            self.BulletBoom(null, null);
            return;
        }

        self.UpdateGrowUp(bullet, data);
        if (self.m_delayIgnitionOver)
        {
            self.UpdateMove();
        }
        else if (self.m_isDelayIgnition)
        {
            bullet.Position += self.m_delayIgnitionDir * self.m_delayIgnitionMoveSpeed * StepSeconds;
        }
    }

    private static void UpdateGrowUp(this BulletComponent self, Unit bullet, BulletData data)
    {
        if (data.isGrowup && self.Size.X <= data.growupMax)
        {
            self.GrowupSpeed += data.growupAccele * StepSeconds;
            self.Size += new Vector3(self.GrowupSpeed * StepSeconds);
            bullet.GetComponent<CollisionComponent>()?.ModifyShape(self.Size * 0.5f);
        }
    }

    /// <summary>Ends a beam whose target is lost, too far away or too near.</summary>
    private static void EndIfTargetLost(this BulletComponent self, Unit bullet, BulletData data)
    {
        if (bullet.TargetUnit is not { IsDisposed: false, IsDead: false } target)
        {
            self.DestroyBullet(bullet).Coroutine();
        }
        else if (self.SkillType == ESkillType.Laser && bullet.Owner is { } mouth
            && Vector3.Distance(mouth.position, target.position) is var distance
            && (distance > data.maxDistance || distance < data.minDistance))
        {
            GetManager()?.RemoveBullet(bullet);
            self.DestroyBullet(bullet).Coroutine();
        }
    }

    /// <summary>Sets an enemy that comes near as the new target. If there are several, the last one in the list.</summary>
    private static void CheckRangeTargetActivated(this BulletComponent self, Unit bullet)
    {
        if (self.HaloRange <= 0 || bullet.GetComponent<AOIEntity>() is not { } aoiEntity)
        {
            return;
        }

        var isSkillEditor = MonoBridge.Instance.IsSkillEditorMode;
        foreach (var visibleEntity in aoiEntity.GetSeeUnitList())
        {
            if (visibleEntity.Unit is { IsActive: true } unit
                && unit.EntityType is not (EntityType.Orv_Emitter or EntityType.Orv_EmitterMouth or EntityType.Orv_Bullet)
                && (isSkillEditor || self.CheckDeviceTriggerType(unit)) && self.IsCanHitUnit(unit)
                && unit.CampId != bullet.CampId && !unit.IsInvisible()
                && Vector3.Distance(unit.position, bullet.position) <= self.HaloRange * 0.5f)
            {
                bullet.TargetUnit = unit;
                bullet.FaceTo(unit.position - bullet.position);
            }
        }
    }

    private static bool IsZero(Vector3 vector) => vector.LengthSquared() < 9.9999994e-11f;

    /// <summary>Turns the bullet. Keeps its rotation if the direction is zero.</summary>
    private static void FaceTo(this Unit bullet, Vector3 direction)
    {
        if (Maths.Normalize(direction) is var forward && forward != Vector3.Zero)
        {
            bullet.Forward = forward;
        }
    }

    private static BulletManagerComponent? GetManager() => Game.BattleScene?.GetComponent<BulletManagerComponent>();
}
