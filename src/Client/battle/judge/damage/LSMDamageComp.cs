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
    private const float MaxRandomValue = 0.99f;

    private static readonly XYZPos zeroPosition = PositionHelper.ToXYZPos(default);

    private readonly ReusedMessage<HitReply> replies = new(static () => new HitReply());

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
        var attack = new Strike(weapon, judge.GetShip(request.atkShipId), request);
        var judgeShip = judge.GetShip(request.targetId);
        if (!JudgeHit(attack, judgeShip))
        {
            SendMiss(attack, target);
        }
        else if (request.collisionType == CollisionType.CT_ShipPart && attack.SkillType != SkillTypeEnum.MainArtillery
            && target is Spaceship ship && ship.IsOpenningShield() && ship.GetShieldComp() is { } shield)
        {
            CalDamage(attack, shield, null, CollisionType.CT_Shield);
            if (attack.Weapon.m_deviceSkillRenderRData?.m_penetrationType > 0)
            {
                CalDamage(attack, ship, judgeShip, CollisionType.CT_ShipPart);
            }
        }
        else
        {
            CalDamage(attack, target, judgeShip, request.collisionType);
        }
    }

    /// <summary>Current attribute of a ship including buffs; 0 for other units.</summary>
    private static int GetAttributeOrZero(LSMSpaceship? ship, AttributeTypeEnum type) => ship?.GetCurAttribute(type) ?? 0;

    /// <summary>Decides whether a shot hits. Only ships can evade.</summary>
    private static bool JudgeHit(in Strike attack, LSMSpaceship? ship) =>
        ship is null || IsRandomSuccess(DamageRules.GetHitChance(
            attack.Weapon.m_hitRate + (long)GetAttributeOrZero(attack.Ship, SP_HitRate), GetAttributeOrZero(ship, SP_MissRate),
            GetAttributeOrZero(ship, SP_MaxMissRate)));

    private static bool JudgeCrit(in Strike attack, LSMSpaceship? target) => IsRandomSuccess(DamageRules.GetCritChance(
        attack.Weapon.m_crit + (long)GetAttributeOrZero(attack.Ship, SP_Crit), GetAttributeOrZero(target, SP_CritDef),
        GetAttributeOrZero(attack.Ship, SP_MaxCritRate)));

    private static bool IsRandomSuccess(float chance) => BattleMathf.RandomRange(0f, MaxRandomValue) < chance;

    private void SendMiss(in Strike attack, CombatUnit target)
    {
        var reply = replies.Get();
        reply.InitResult(attack.Request, target.EntityId, attack.Request.collisionType, DamageMsgType.DMT_StateText);
        reply.Result.hitPos = zeroPosition;
        reply.Add(SP_StructureHp, 0, 1);
        SendReply(reply);
    }

    /// <param name="ship">The target's data in the judge. Null for targets that aren't ships.</param>
    private void CalDamage(in Strike attack, CombatUnit target, LSMSpaceship? ship, CollisionType collisionType)
    {
        var damage = CalActualDamage(attack, ship, CalInitialDamage(attack, DevicePanelDamage(attack, target)));
        var isCrit = JudgeCrit(attack, ship);
        if (isCrit)
        {
            damage = DamageRules.CalculateCriticalDamage(
                damage, attack.Weapon.m_critDamage + (long)GetAttributeOrZero(attack.Ship, SP_CritDamage)
                - GetAttributeOrZero(ship, SP_CritDamageDef));
        }

        var reply = replies.Get();
        reply.InitResult(
            attack.Request, target.EntityId, collisionType, isCrit ? DamageMsgType.DMT_Critical : DamageMsgType.DMT_Normal);
        if (CalFinalDamage(attack, target, ship, damage, reply))
        {
            SendReply(reply);
        }
        else
        {
            replies.Release(reply);
        }
    }

    private void SendReply(HitReply reply)
    {
        JudgeEvents.TargetHit.Raise(reply.Message);
        replies.Release(reply);
    }
}
