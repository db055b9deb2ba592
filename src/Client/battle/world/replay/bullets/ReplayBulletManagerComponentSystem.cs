using FleetClient;
using FleetEngine;
using PB;

namespace Orv;

public static class ReplayBulletManagerComponentSystem
{
    /// <summary>Replays store the movement per frame at this frame rate.</summary>
    private const float FrameRate = 60f;

    public static void CreateBullet(this ReplayBulletManagerComponent self, FightBullet fightBullet) =>
        ReplayUnits.Create(self, fightBullet.@base, 0, EntityType.Orv_Bullet, fightBullet);

    public static void AddBullet(this ReplayBulletManagerComponent self, Unit unit) => self.Bullets[unit.Id] = unit;

    /// <summary>
    /// Sets position and movement of a projectile. Most beams are positioned by <see cref="ReplayBulletComponent"/> and only
    /// turn here.
    /// </summary>
    public static void SyncBullet(this ReplayBulletManagerComponent self, MoveData move)
    {
        if (self.Bullets.GetValueOrDefault(move.entityId) is not { } unit)
        {
            return;
        }

        switch (unit.GetComponent<ReplayBulletComponent>()?.SkillType)
        {
            case ESkillType.Laser:
                break;
            case ESkillType.MainArtillery or ESkillType.SpitFire:
                if (move.dir is not null)
                {
                    unit.Forward = PositionHelper.ToVector3(move.dir);
                }

                break;
            default:
                unit.ApplyMove(move);
                break;
        }
    }

    /// <summary>Removes a projectile. Torpedoes always show an explosion.</summary>
    public static void RemoveBullet(this ReplayBulletManagerComponent self, long id)
    {
        if (self.Bullets.Remove(id, out var unit))
        {
            unit.GetComponent<ReplayBulletComponent>()?.HitTarget(null);
            ReplayUnits.RemoveUnit(id);
        }
    }

    /// <summary>Clears the contacts of all beams.</summary>
    public static void ClearBulletHitTarget(this ReplayBulletManagerComponent self)
    {
        foreach (var unit in self.Bullets.Values)
        {
            unit.GetComponent<ReplayBulletComponent>()?.ClearHitTarget();
        }
    }

    /// <summary>
    /// Moves projectiles in each rendered frame. Follows the battle's time scale, so it stops while paused.
    /// </summary>
    internal static void MoveBullets(this ReplayBulletManagerComponent self)
    {
        var elapsedFrames = Clock.Delta * XFixedUpdate.Instance.timeScale * FrameRate;
        foreach (var unit in self.Bullets.Values)
        {
            if (unit.GetComponent<ReplayBulletComponent>()?.IsLaserType() == false)
            {
                unit.GetComponent<GameObjectComponent>()?.Update(elapsedFrames);
            }
        }
    }

    public static void Clear(this ReplayBulletManagerComponent self) => self.Bullets.Clear();
}
