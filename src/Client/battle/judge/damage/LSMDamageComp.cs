using PB;
using static FleetClient.AttributeTypeEnum;

namespace FleetClient;

/// <summary>
/// Calculates hits of weapons: chance to hit, damage and losses. Uses the battle's random numbers in a fixed order, so that
/// the same hits give the same results.
/// </summary>
public sealed partial class LSMDamageComp
{
    /// <summary>Maximum random number for probability tests. Higher probabilities always succeed.</summary>
    private const float HighestDraw = 0.99f;

    private static readonly XYZPos nowhere = PositionHelper.ToXYZPos(default);

    private readonly ReusedMessage<HitAnswer> answers = new(static () => new HitAnswer());

    /// <summary>
    /// Calculates a hit. Does nothing if the weapon no longer exists with its owner, if it is a force field, or if the target
    /// has retreated.
    /// </summary>
    public void HitTarget(HitTargetRequest request, BaseDevice weapon)
    {
        if (weapon.m_parentEI != request.atkShipId || weapon.m_deviceRData.m_skillEntityType == EntityType.Orv_ForceField
            || EntityManager.Instance.Get(request.targetId) is not CombatUnit target
            || (target as Spaceship)?.IsInState(SpaceshipStateIdEnum.RetreatSuccess) == true)
        {
            return;
        }

        var judge = LocalServerManager.Instance;
        var strike = new Strike(weapon, judge.GetShip(request.atkShipId), request);
        var mirror = judge.GetShip(request.targetId);
        if (!JudgeHit(strike, mirror))
        {
            Miss(strike, target);
        }
        else if (request.collisionType == CollisionType.CT_ShipPart && strike.SkillType != SkillTypeEnum.MainArtillery
            && target is Spaceship ship && ship.IsOpenningShield() && ship.GetShieldComp() is { } shield)
        {
            CalDamage(strike, shield, null, CollisionType.CT_Shield);
            if (strike.Weapon.m_deviceSkillRenderRData?.m_penetrationType > 0)
            {
                CalDamage(strike, ship, mirror, CollisionType.CT_ShipPart);
            }
        }
        else
        {
            CalDamage(strike, target, mirror, request.collisionType);
        }
    }

    /// <summary>Current attribute of a ship including buffs; 0 for other units.</summary>
    private static int Rate(LSMSpaceship? ship, AttributeTypeEnum type) => ship?.GetCurAttribute(type) ?? 0;

    /// <summary>Decides whether a shot hits. Only ships can evade.</summary>
    private static bool JudgeHit(in Strike strike, LSMSpaceship? ship) =>
        ship is null || Draw(DamageRules.HitChance(
            strike.Weapon.m_hitRate + (long)Rate(strike.Ship, SP_HitRate), Rate(ship, SP_MissRate),
            Rate(ship, SP_MaxMissRate)));

    private static bool JudgeCrit(in Strike strike, LSMSpaceship? target) => Draw(DamageRules.CritChance(
        strike.Weapon.m_crit + (long)Rate(strike.Ship, SP_Crit), Rate(target, SP_CritDef),
        Rate(strike.Ship, SP_MaxCritRate)));

    private static bool Draw(float chance) => BattleMathf.RandomRange(0f, HighestDraw) < chance;

    private void Miss(in Strike strike, CombatUnit target)
    {
        var answer = answers.Take();
        answer.Begin(strike.Request, target.EntityId, strike.Request.collisionType, DamageMsgType.DMT_StateText);
        answer.Result.hitPos = nowhere;
        answer.Add(SP_StructureHp, 0, 1);
        Raise(answer);
    }

    /// <param name="ship">The target's data in the judge. Null for targets that aren't ships.</param>
    private void CalDamage(in Strike strike, CombatUnit target, LSMSpaceship? ship, CollisionType collisionType)
    {
        var damage = CalActualDamage(strike, ship, CalInitialDamage(strike, DevicePanelDamage(strike, target)));
        var isCrit = JudgeCrit(strike, ship);
        if (isCrit)
        {
            damage = DamageRules.Critical(damage, strike.Weapon.m_critDamage + (long)Rate(strike.Ship, SP_CritDamage)
                - Rate(ship, SP_CritDamageDef));
        }

        var answer = answers.Take();
        answer.Begin(
            strike.Request, target.EntityId, collisionType, isCrit ? DamageMsgType.DMT_Critical : DamageMsgType.DMT_Normal);
        if (CalFinalDamage(strike, target, ship, damage, answer))
        {
            Raise(answer);
        }
        else
        {
            answers.GiveBack(answer);
        }
    }

    private void Raise(HitAnswer answer)
    {
        JudgeEvents.TargetHit.Raise(answer.Message);
        answers.GiveBack(answer);
    }
}
