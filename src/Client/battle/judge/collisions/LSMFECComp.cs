/*
 * Answers a collision request by computing a base damage, booking it as losses of the target and
 * raising ElementCollided with the result. C2SFightElementCollide drives this: CalInitDamage gives
 * the base damage, CollisionDamage turns it into losses of a ship, and an element's remaining hit
 * points are worked out in place. The reply is reused, so its old losses are cleared before new
 * ones are added, and it is released only after the event.
 */
using PB;

namespace FleetClient;

/// <summary>Calculates collisions with asteroids.</summary>
public sealed class LSMFECComp
{
    private const int AsteroidCollisionFactor = 3;
    private const float RateScale = 10000f;

    /// <summary>
    /// The factory puts one result into the message because the handler writes to result[0] and
    /// adds none itself.
    /// </summary>
    private readonly ReusedMessage<S2CFightElementCollide> replies = new(static () => new() { result = { new() } });

    /// <summary>Handles only the first collision of a request. Ignores it if the target has retreated.</summary>
    public void C2SFightElementCollide(C2SFightElementCollide c2sFightElementCollide)
    {
        if (c2sFightElementCollide.request is not [var request, ..]
            || EntityManager.Instance.Get(request.iEntityId) is not CombatUnit initiator
            || EntityManager.Instance.Get(request.pEntityId) is not CombatUnit target
            || (target as Spaceship)?.IsInState(SpaceshipStateIdEnum.RetreatSuccess) == true)
        {
            return;
        }

        var reply = replies.Get();
        var result = reply.result[0];
        (result.iEntityId, result.pEntityId, result.pIsDead) = (request.iEntityId, request.pEntityId, false);
        (result.pCollisionType, result.pShipPart) = (request.pCollisionType, request.pShipPart);
        CollisionDamage.Clear(result.pDamage);
        var damage = CalInitDamage(initiator, target, request.pCollisionType);
        // Collision type and target must fit together: CT_Shield with an Element, for example,
        // reaches the default case, which releases the reply and raises no event.
        switch (request.pCollisionType, target)
        {
            case (CollisionType.CT_ShipPart, Spaceship ship):
                result.pIsDead = CollisionDamage.DamagePart(ship, request.pShipPart, damage, result.pDamage);
                break;
            case (CollisionType.CT_Shield, Spaceship ship):
                CollisionDamage.DamageShield(ship, damage, result.pDamage);
                break;
            case (CollisionType.CT_Element, Element element):
                var remainingHp = Math.Max(element.GetAttribute(AttributeTypeEnum.ElementHp) - damage, 0);
                CollisionDamage.AddLoss(result.pDamage, AttributeTypeEnum.ElementHp, remainingHp, damage);
                result.pIsDead = remainingHp < 1;
                break;
            default:
                JudgeLog.LogErrorOnce(
                    $"Processor Element Collide : can not find data : collisionType({request.pCollisionType}) : "
                    + $"entityType({target.EntityType})");
                replies.Release(reply);
                return;
        }

        // Losses are stored and debuffs applied for ships only; an element's loss leaves through
        // the reply alone.
        if (target is Spaceship)
        {
            CollisionDamage.ApplyLosses(request.pEntityId, result.pDamage, request.iEntityId);
        }

        JudgeEvents.ElementCollided.Raise(reply);
        replies.Release(reply);
    }

    /// <summary>
    /// Damage of asteroids is a percentage of the target's maximum hit points. Ships destroy any asteroid that they ram.
    /// </summary>
    private static int CalInitDamage(CombatUnit initiator, CombatUnit target, CollisionType collisionType) =>
        initiator is not Aerolite { m_elementRData.m_damagePercent: var percent }
            ? target.GetAttribute(AttributeTypeEnum.ElementHp)
            : collisionType switch
            {
                CollisionType.CT_Element => percent * AsteroidCollisionFactor,
                CollisionType.CT_Shield => Part(target, SPHpTypeEnum.Shield, percent),
                CollisionType.CT_ShipPart => Part(target, SPHpTypeEnum.StructureHp, percent),
                _ => 0,
            };

    /// <summary>
    /// The long cast keeps the product from overflowing int. With 50000 maximum hit points and a
    /// percent of 300, the result is 50000 * 300 / 10000 = 1500. Fractions are cut off, and a
    /// target that is not a ship gives 0.
    /// </summary>
    private static int Part(CombatUnit target, SPHpTypeEnum type, int percent) =>
        (int)(((target as Spaceship)?.GetMaxHp(type) ?? 0) * (long)percent / RateScale);
}
