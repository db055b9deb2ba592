/*
 * Works out what a target loses from the damage already calculated and writes it into the reply.
 * CalFinalDamage chooses the calculation by collision type and class of the target; if it returns
 * false, CalDamage releases the reply without sending it. Losses of ships and their shields are
 * also stored in the judge by ApplyLosses before the reply goes out, whereas those of projectiles,
 * drones and elements are only reported.
 */
using PB;

namespace FleetClient;

// Effect of a hit on each type of target.
public sealed partial class LSMDamageComp
{
    /// <summary>
    /// Weapon percentages above this value set isRestrict; exactly 10000 doesn't.
    /// </summary>
    private const int DefaultRate = 10000;

    /// <summary>Calculates what the target loses. Returns false if no reply is needed.</summary>
    private static bool CalFinalDamage(
        in Strike attack, CombatUnit target, LSMSpaceship? judgeShip, int damage, HitReply reply)
    {
        var result = reply.Result;
        // Both values must match, so a hit reported as CT_Drone on a ship ends in the default case
        // without a reply.
        switch (result.collisionType, target)
        {
            case (CollisionType.CT_ShipPart, Spaceship ship):
                return CalSPPartDamage(attack, ship, judgeShip, damage, reply);
            case (CollisionType.CT_Shield, ShieldComp shield):
                return CalShieldDamage(attack, shield, damage, reply);
            case (CollisionType.CT_Bullet, BaseSkillEntity projectile):
                ApplyLoss(AttributeTypeEnum.SP_StructureHp, projectile.GetCurHp());
                result.isDead = true; // the client that reported the hit has already removed the projectile; others must too
                return true;
            case (CollisionType.CT_Drone, Drone drone):
                ApplyLoss(AttributeTypeEnum.SP_StructureHp, drone.GetCurHp());
                // Doesn't depend on isDead, so a drone that survives the hit splits as well.
                DroneSplit.AddSplitDrones(drone, result.dividedDrone);
                return true;
            case (CollisionType.CT_Element, Element element):
                ApplyLoss(AttributeTypeEnum.ElementHp, element.GetAttribute(AttributeTypeEnum.ElementHp));
                return true;
            default:
                JudgeLog.LogErrorOnce(
                    $"LS Final Damage : 找不到类型 : collisionType({result.collisionType}) : "
                    + $"entityType({target.EntityType})");
                return false;
        }

        void ApplyLoss(AttributeTypeEnum type, int hp)
        {
            result.isDead = reply.AddLoss(type, hp, damage) < 1;
            // Replaces the type set by InitResult, so critical hits on these targets are reported
            // as normal.
            result.damageMsgType = DamageMsgType.DMT_Normal;
        }
    }

    private static bool CalSPPartDamage(
        in Strike attack, Spaceship target, LSMSpaceship? judgeShip, int damage, HitReply reply)
    {
        const AttributeTypeEnum HullHp = AttributeTypeEnum.SP_StructureHp;
        var currentHull = CurHp(target, HullHp);
        // A ship without hull points is already destroyed and must not lose more or be reported
        // dead again.
        if (currentHull < 1)
        {
            return false;
        }

        var weapon = attack.Weapon;
        var part = HullPart.Find(attack.Request.hitPart);
        var rate = ShipLossHandler.GetPartRate(judgeShip, part);
        var armor = part is null ? 0 : CurHp(target, part.Armor);
        // Uses the armour from before this hit, as nothing is stored until ApplyLosses.
        var structureDamage = DamageRules.CalculateStructureDamage(damage, armor, rate);
        if (part is not null)
        {
            // Armour that is already gone still gets an item, with a loss of 0.
            reply.AddLoss(
                part.Armor, armor, armor < 1 ? 0 : DamageRules.CalculateArmorDamage(damage, weapon.m_armorDamagePercent, rate));
            reply.AddLoss(part.Structure, CurHp(target, part.Structure), structureDamage);
        }
        else
        {
            JudgeLog.LogErrorOnce($"LS SPPart Damage : can not find data : spaceshipPartType({attack.Request.hitPart})");
        }

        // Based on the full structure damage rather than on what the part had left, so a part at 0
        // still passes damage on to the hull.
        var remainingHp =
            reply.AddLoss(HullHp, currentHull, DamageRules.CalculateHullDamage(structureDamage, weapon.m_structureDamagePercent));
        reply.Result.isDead = remainingHp < 1;
        // The armour percentage counts only if there was armour before the hit: 12000 against
        // armour 0 has no effect here.
        reply.Result.isRestrict =
            weapon.m_structureDamagePercent > DefaultRate || (armor >= 1 && weapon.m_armorDamagePercent > DefaultRate);
        ApplyLosses(judgeShip, reply);
        return true;
    }

    /// <summary>Damages a shield. The reply contains the id of the shield, but the hit points belong to its ship.</summary>
    private static bool CalShieldDamage(in Strike attack, ShieldComp target, int damage, HitReply reply)
    {
        if (EntityManager.Instance.Get(target.m_parentEI) is not Spaceship ship)
        {
            return false;
        }

        var percent = attack.Weapon.m_shieldDamagePercent;
        var shieldHp = CurHp(ship, AttributeTypeEnum.SP_ShieldHp);
        var loss = DamageRules.CalculateShieldDamage(damage, percent);
        // Add doesn't limit the loss as AddLoss does: 30 points left and a loss of 50 are reported
        // as value 0 and damage 50.
        reply.Add(AttributeTypeEnum.SP_ShieldHp, Math.Max(shieldHp - loss, 0), loss);
        // This can't kill the ship, because ApplyLosses changes the state only for CT_ShipPart.
        reply.Result.isDead = true;
        reply.Result.isRestrict = percent > DefaultRate;
        ApplyLosses(LocalServerManager.Instance.GetShip(ship.EntityId), reply);
        return true;
    }

    private static void ApplyLosses(LSMSpaceship? judgeShip, HitReply reply)
    {
        // Without data in the judge nothing is stored, but the caller still sends the reply.
        if (judgeShip is null)
        {
            return;
        }

        // All values are stored before the first buff is added, so that buffs meet the ship as it
        // is after the hit.
        foreach (var item in reply.Losses)
        {
            judgeShip.SetCurAttribute((AttributeTypeEnum)item.id, item.value);
        }

        foreach (var item in reply.Losses)
        {
            ShipLossHandler.ApplyBreakBuffs(judgeShip.m_entityId, item.id, item.value, item.damage, reply.Result.atkShipId);
        }

        // The state is checked after the buffs, so a ship that is already dead isn't set to Dead
        // again.
        if (reply.Result is { isDead: true, collisionType: CollisionType.CT_ShipPart }
            && judgeShip.SpaceshipStateId != SpaceshipStateIdEnum.Dead)
        {
            judgeShip.SpaceshipStateId = SpaceshipStateIdEnum.Dead;
        }
    }

    /// <summary>
    /// The cast relies on both enums using the same numbers for hit points.
    /// </summary>
    private static int CurHp(Spaceship ship, AttributeTypeEnum type) => ship.GetCurHp((SPHpTypeEnum)type);
}
