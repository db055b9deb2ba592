/*
 * Takes each hit result through fixed steps: statistics, target lookup, hit event, then a handler
 * chosen by collision type and target class. The values in hitItem are remaining hit points.
 * Results with a text stop after the event, so they change neither statistics nor hit points.
 * HandleSPDead and Find are shared with the handling of collisions and buffs.
 */
using Orv;
using PB;

namespace FleetClient;

// Applies the judge's hit results to their targets.
public sealed partial class ProcessorManager
{
    /// <summary>Minimum lifetime in milliseconds of the parts that a drone splits into.</summary>
    private const int MinSplitLifeTime = 7000;

    public void S2CFightHitTarget(S2CFightHitTarget reply)
    {
        if (!IsEnding)
        {
            foreach (var hit in reply.result)
            {
                // The handlers read hitItem[0], so a result without items must not get through.
                if (hit.hitItem.Count > 0)
                {
                    HandleHitResult(hit);
                }
            }
        }
    }

    private void HandleHitResult(HitTargetResult hit)
    {
        // Results with a text, such as "missed", contain a meaningless damage of 1.
        var isText = hit.damageMsgType == DamageMsgType.DMT_StateText;
        // Comes before the target lookup, so damage still counts if the target is already gone.
        if (!isText)
        {
            Fights.StatisticsManager.Instance.UpdateDamageStatistics(hit);
        }

        // Projectiles are short-lived, so a missing one is not logged as an error.
        if ((hit.collisionType == CollisionType.CT_Bullet
            ? EntityManager.Instance.Get(hit.targetId) : Find(hit.targetId)) is not { } target)
        {
            return;
        }

        // Text results raise the event too, which is why the return for them comes only
        // afterwards.
        if (target.EntityMainType != EntityType.Orv_Skill)
        {
            BattleEvents.Hit.Raise(hit);
        }

        if (isText)
        {
            return;
        }

        switch (hit.collisionType, target)
        {
            case (CollisionType.CT_ShipPart, Spaceship ship):
                HitShip(ship, hit);
                break;
            // The shield is an entity of its own, but its hit points are kept by the ship in
            // m_parentEI.
            case (CollisionType.CT_Shield, { m_parentEI: var ownerId }):
                (EntityManager.Instance.Get(ownerId) as Spaceship)?.SetCurHp(
                    SPHpTypeEnum.Shield, hit.hitItem[0].value, false);
                break;
            case (CollisionType.CT_Bullet, BaseSkillEntity projectile):
                HitProjectile(projectile, hit);
                break;
            case (CollisionType.CT_Drone, Drone drone):
                HitDrone(drone, hit);
                break;
            case (CollisionType.CT_Element, Aerolite element):
                Hit(element, hit.isDead, hit.hitItem[0].value);
                break;
        }
    }

    private void HitShip(Spaceship ship, HitTargetResult hit)
    {
        // This only shows the note. The hit points, including the final structure value, come from
        // the items below.
        if (hit.isDead)
        {
            HandleSPDead(ship, hit.atkShipId);
        }

        foreach (var item in hit.hitItem)
        {
            var type = (SPHpTypeEnum)item.id;

            // In replays, a hit may already have been applied to the ship: never raise its hit points.
            var value = type == SPHpTypeEnum.StructureHp && BattleRDataManager.Instance.IsLOGMode
                ? Math.Min(item.value, ship.GetCurHp(type)) : item.value;
            // Example: with the ship at 250 and an item value of 300, a replay keeps 250, while a
            // live battle sets 300. Shield and armor values aren't capped.
            ship.SetCurHp(type, value, false);
        }
    }

    private static void HitProjectile(BaseSkillEntity projectile, HitTargetResult hit)
    {
        if (hit.isDead)
        {
            MonoBridge.Instance.DestroyBullet(projectile.EntityId);
        }
        else
        {
            projectile.SetCurHp(hit.hitItem[0].value);
        }
    }

    private static void HitDrone(Drone drone, HitTargetResult hit)
    {
        // Read these first, as the hit may destroy the drone.
        var position = drone.Position;
        // With 3000 left the parts get 7000; with 12000 left they get 12000.
        var lifeTime = (int)Math.Max(drone.GetDroneRemainLifeTime(), MinSplitLifeTime);
        // A drone that is no longer alive keeps its hit points, but its parts are still created.
        if (drone.m_droneState == DroneStateEnum.Alive)
        {
            drone.SetCurHp(hit.hitItem[0].value);
        }

        foreach (var splitDrone in hit.dividedDrone)
        {
            (splitDrone.isDivide, splitDrone.dividePos, splitDrone.divideLifeTime) =
                (true, PositionHelper.ToXYZPos(position), lifeTime);
            // All parts start where the drone was, with the same lifetime.
            MonoBridge.Instance.CreateDrone(splitDrone);
        }
    }

    /// <summary>
    /// Also serves element collisions. For a dead element, remainingHp is ignored and the element
    /// is removed.
    /// </summary>
    private static void Hit(Aerolite element, bool isDead, int remainingHp)
    {
        if (isDead)
        {
            element.OnDemolition();
            ElementManager.Instance.Remove(element.EntityId);
        }
        else
        {
            element.SetCurHp(remainingHp);
        }
    }
}
