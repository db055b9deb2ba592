/*
 * Takes a request through three steps: find the strike and its target, draw whether it hits, then
 * work out the damage or tell a miss. Damage is made from the initial and actual amounts, raised
 * by a critical hit if one is drawn, and handed to CalFinalDamage, which decides whether there is
 * anything to tell. Each outcome that is told goes out as a TargetHit event in an answer borrowed
 * from a pool. The order of the draws matters, since they share the battle's random numbers.
 */
using PB;

namespace FleetClient;

/// <summary>
/// Judges the hits of weapons: whether a shot does damage, how much, and to what. Draws the same from the battle's
/// random numbers for the same hits.
/// </summary>
public sealed partial class LSMDamageComp
{
    /// <summary>The highest number that is drawn against a chance, so that better ones always succeed.</summary>
    private const float HighestDraw = 0.99f;

    private readonly ReusedMessage<HitAnswer> answers = new(static () => new HitAnswer());

    /// <summary>Judges the first hit of a request.</summary>
    public void C2SSkillHitTarget(C2SFightHitTarget c2sFightHitTarget)
    {
        // An empty request, a strike that can't be found or a target that is no CombatUnit ends
        // here, before any number is drawn.
        if (c2sFightHitTarget.request is not [var request, ..] || Strike.Find(request) is not { } strike
            || EntityManager.Instance.Get(request.targetId) is not CombatUnit target)
        {
            return;
        }

        if (!JudgeHit(strike, target))
        {
            Miss(strike, target);
        }
        else if (request.collisionType == CollisionType.CT_ShipPart && strike.SkillType != SkillTypeEnum.MainArtillery
            && target is Spaceship ship && ship.IsOpenningShield() && ship.GetShieldComp() is { } shield)
        {
            // An open shield takes the hit in the ship's place. A penetrating weapon then hits the
            // ship as well, with its own critical draw and its own answer.
            CalDamage(strike, shield, CollisionType.CT_Shield);
            if (strike.Weapon.m_deviceSkillRenderRData?.m_penetrationType > 0)
            {
                CalDamage(strike, ship, CollisionType.CT_ShipPart);
            }
        }
        else
        {
            CalDamage(strike, target, request.collisionType);
        }
    }

    /// <summary>Only ships can dodge.</summary>
    private static bool JudgeHit(in Strike strike, CombatUnit target) =>
        target is not Spaceship { SpaceshipRData: var ship } || Draw(DamageRules.HitChance(
            strike.Weapon.m_hitRate + (long)(strike.Ship?.m_hitRate ?? 0), ship.m_missRate, ship.m_maxMissRate));

    /// <summary>
    /// The sum is widened to long so that two large rates can't overflow. An attacker that isn't a
    /// ship passes 0 as its highest critical rate.
    /// </summary>
    private static bool JudgeCrit(in Strike strike, SpaceshipRData? target) => Draw(DamageRules.CritChance(
        strike.Weapon.m_crit + (long)(strike.Ship?.m_crit ?? 0), target?.m_critDef ?? 0, strike.Ship?.m_maxCritRate ?? 0));

    /// <summary>
    /// A chance of 0 never succeeds, because the lowest draw is 0 and must be below it.
    /// </summary>
    private static bool Draw(float chance) => BattleMathf.RandomRange(0f, HighestDraw) < chance;

    private void Miss(in Strike strike, CombatUnit target)
    {
        var answer = answers.Take();
        answer.Begin(strike.Request, target.EntityId, strike.Request.collisionType, DamageMsgType.DMT_StateText);
        // Replaces the answer's own position object only until the next Begin puts it back.
        answer.Result.hitPos = PositionHelper.ToXYZPos(default);
        answer.Add(AttributeTypeEnum.SP_StructureHp, 0, 1);
        Raise(answer);
    }

    private void CalDamage(in Strike strike, CombatUnit target, CollisionType collisionType)
    {
        var ship = (target as Spaceship)?.SpaceshipRData;
        var damage = CalActualDamage(strike, ship, CalInitialDamage(strike, DevicePanelDamage(strike, target)));
        var isCrit = JudgeCrit(strike, ship);
        if (isCrit)
        {
            damage = DamageRules.Critical(damage, strike.Weapon.m_critDamage + (long)(strike.Ship?.m_critDamage ?? 0)
                - (ship?.m_critDamageDef ?? 0));
        }

        var answer = answers.Take();
        answer.Begin(
            strike.Request, target.EntityId, collisionType, isCrit ? DamageMsgType.DMT_Critical : DamageMsgType.DMT_Normal);
        if (CalFinalDamage(strike, target, damage, answer))
        {
            Raise(answer);
        }
        else
        {
            // Nothing is to be told, but the answer must still return to the pool.
            answers.GiveBack(answer);
        }
    }

    private void Raise(HitAnswer answer)
    {
        // The answer goes back only after the listeners have run, because a later hit overwrites
        // the same message.
        JudgeEvents.TargetHit.Raise(answer.Message);
        answers.GiveBack(answer);
    }
}
