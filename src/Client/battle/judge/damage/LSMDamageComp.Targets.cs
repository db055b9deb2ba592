using PB;

namespace FleetClient;

// Effect of a hit on each type of target.
public sealed partial class LSMDamageComp
{
    private const int Usual = 10000;

    /// <summary>Calculates what the target loses. Returns false if no reply is needed.</summary>
    private static bool CalFinalDamage(
        in Strike strike, CombatUnit target, LSMSpaceship? mirror, int damage, HitAnswer answer)
    {
        var result = answer.Result;
        switch (result.collisionType, target)
        {
            case (CollisionType.CT_ShipPart, Spaceship ship):
                return CalSPPartDamage(strike, ship, mirror, damage, answer);
            case (CollisionType.CT_Shield, ShieldComp shield):
                return CalShieldDamage(strike, shield, damage, answer);
            case (CollisionType.CT_Bullet, BaseSkillEntity shot):
                Take(AttributeTypeEnum.SP_StructureHp, shot.GetCurHp());
                result.isDead = true; // the client that reported the hit has already removed the projectile; others must too
                return true;
            case (CollisionType.CT_Drone, Drone drone):
                Take(AttributeTypeEnum.SP_StructureHp, drone.GetCurHp());
                DroneSplit.Add(drone, result.dividedDrone);
                return true;
            case (CollisionType.CT_Element, Element element):
                Take(AttributeTypeEnum.ElementHp, element.GetAttribute(AttributeTypeEnum.ElementHp));
                return true;
            default:
                JudgeLog.Report(
                    $"LS Final Damage : 找不到类型 : collisionType({result.collisionType}) : "
                    + $"entityType({target.EntityType})");
                return false;
        }

        void Take(AttributeTypeEnum type, int hp)
        {
            result.isDead = answer.Lose(type, hp, damage) < 1;
            result.damageMsgType = DamageMsgType.DMT_Normal;
        }
    }

    private static bool CalSPPartDamage(
        in Strike strike, Spaceship target, LSMSpaceship? mirror, int damage, HitAnswer answer)
    {
        const AttributeTypeEnum Hull = AttributeTypeEnum.SP_StructureHp;
        var hull = CurHp(target, Hull);
        if (hull < 1)
        {
            return false;
        }

        var weapon = strike.Weapon;
        var part = HullPart.Find(strike.Request.hitPart);
        var rate = Losses.PartRate(mirror, part);
        var armor = part is null ? 0 : CurHp(target, part.Armor);
        var structureDamage = DamageRules.Structure(damage, armor, rate);
        if (part is not null)
        {
            answer.Lose(part.Armor, armor, armor < 1 ? 0 : DamageRules.Armor(damage, weapon.m_armorDamagePercent, rate));
            answer.Lose(part.Structure, CurHp(target, part.Structure), structureDamage);
        }
        else
        {
            JudgeLog.Report($"LS SPPart Damage : can not find data : spaceshipPartType({strike.Request.hitPart})");
        }

        var left = answer.Lose(Hull, hull, DamageRules.Hull(structureDamage, weapon.m_structureDamagePercent));
        answer.Result.isDead = left < 1;
        answer.Result.isRestrict =
            weapon.m_structureDamagePercent > Usual || (armor >= 1 && weapon.m_armorDamagePercent > Usual);
        TakeLosses(mirror, answer);
        return true;
    }

    /// <summary>Damages a shield. The reply contains the id of the shield, but the hit points belong to its ship.</summary>
    private static bool CalShieldDamage(in Strike strike, ShieldComp target, int damage, HitAnswer answer)
    {
        if (EntityManager.Instance.Get(target.m_parentEI) is not Spaceship ship)
        {
            return false;
        }

        var percent = strike.Weapon.m_shieldDamagePercent;
        var shield = CurHp(ship, AttributeTypeEnum.SP_ShieldHp);
        var loss = DamageRules.Shield(damage, percent);
        answer.Add(AttributeTypeEnum.SP_ShieldHp, Math.Max(shield - loss, 0), loss);
        answer.Result.isDead = true;
        answer.Result.isRestrict = percent > Usual;
        TakeLosses(LocalServerManager.Instance.GetShip(ship.EntityId), answer);
        return true;
    }

    private static void TakeLosses(LSMSpaceship? mirror, HitAnswer answer)
    {
        if (mirror is null)
        {
            return;
        }

        foreach (var item in answer.Losses)
        {
            mirror.SetCurAttribute((AttributeTypeEnum)item.id, item.value);
        }

        foreach (var item in answer.Losses)
        {
            Losses.Break(mirror.m_entityId, item.id, item.value, item.damage, answer.Result.atkShipId);
        }

        if (answer.Result is { isDead: true, collisionType: CollisionType.CT_ShipPart }
            && mirror.SpaceshipStateId != SpaceshipStateIdEnum.Dead)
        {
            mirror.SpaceshipStateId = SpaceshipStateIdEnum.Dead;
        }
    }

    private static int CurHp(Spaceship ship, AttributeTypeEnum type) => ship.GetCurHp((SPHpTypeEnum)type);
}
