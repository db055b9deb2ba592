using System.Numerics;
using PB;

namespace FleetClient;

// Requests that report hits and collisions to the judge.
public sealed partial class ProcessorManager
{
    private readonly ReusedMessage<C2SFightHitTarget> hits =
        new(static () => new() { request = { new() { hitPos = new() } } });
    private readonly ReusedMessage<C2SFightShipCollide> shipCollisions =
        new(static () => new()
        {
            request =
            {
                new()
                {
                    iPoint = new(), iDirection = new(), pPoint = new(), pDirection = new(), collidePoint = new(),
                },
            },
        });
    private readonly ReusedMessage<C2SFightElementCollide> elementCollisions =
        new(static () => new() { request = { new() } });

    public void C2SSkillHitTarget(
        int attackerEI, int targetEI, int skillEI, CollisionType collisionType, ShipPart partType, Vector3 hitPos,
        int childFightBulletNum)
    {
        if (!CanSend(attackerEI))
        {
            return;
        }

        var request = hits.Take();
        var hit = request.request[0];
        (hit.atkShipId, hit.targetId, hit.skillId) = (attackerEI, targetEI, skillEI);
        (hit.collisionType, hit.hitPart) = (collisionType, partType);
        (hit.hitPos, hit.childFightBulletNum) = (PositionHelper.ToXYZPos(hitPos, hit.hitPos), childFightBulletNum);
        Ask(ProtoIdDefine.FIGHT_HIT_TARGET, hits, request, static (judge, one) => judge.C2SFightHitTarget(one));
    }

    /// <summary>
    /// Like <see cref="C2SSkillHitTarget"/>, but takes a world position and converts it to what the request needs for this
    /// collision type.
    /// </summary>
    public void C2SSkillHitTargetCalHitPos(
        int attackerEI, int targetEI, int skillEI, CollisionType collisionType, ShipPart partType, Vector3 hitPos,
        int childFightBulletNum)
    {
        var pos = collisionType switch
        {
            CollisionType.CT_ShipPart => Vector3.Zero,
            CollisionType.CT_Shield => HitShield(targetEI, hitPos),
            _ => hitPos,
        };
        C2SSkillHitTarget(attackerEI, targetEI, skillEI, collisionType, partType, pos, childFightBulletNum);
    }

    public void C2SFightShipCollide(
        int attackerSPEI, CollisionType aspCollisionType, ShipPart aspShipPart, int targetSPEI,
        CollisionType tspCollisionType, ShipPart tspShipPart, Vector3 hitPos)
    {
        if (EntityManager.Instance.Get(attackerSPEI) is not Spaceship attacker
            || EntityManager.Instance.Get(targetSPEI) is not Spaceship target || !CanSend(attackerSPEI))
        {
            return;
        }

        var request = shipCollisions.Take();
        var contact = request.request[0];
        (contact.iShipId, contact.iShipPart, contact.iCollisionType) = (attackerSPEI, aspShipPart, aspCollisionType);
        contact.iSpeed = Describe(attacker, contact.iPoint, contact.iDirection);
        (contact.pShipId, contact.pShipPart, contact.pCollisionType) = (targetSPEI, tspShipPart, tspCollisionType);
        contact.pSpeed = Describe(target, contact.pPoint, contact.pDirection);
        contact.collidePoint = PositionHelper.ToXYZPos(hitPos, contact.collidePoint);
        Ask(ProtoIdDefine.FIGHT_SHIP_COLLIDE, shipCollisions, request,
            static (judge, one) => judge.C2SFightShipCollide(one));
    }

    public void C2SFightElementCollide(int attackerEI, int targetEI, CollisionType collisionType, ShipPart shipPart)
    {
        if (!CanSend(attackerEI))
        {
            return;
        }

        var request = elementCollisions.Take();
        var contact = request.request[0];
        (contact.iEntityId, contact.pEntityId) = (attackerEI, targetEI);
        (contact.pCollisionType, contact.pShipPart) = (collisionType, shipPart);
        Ask(ProtoIdDefine.FIGHT_ELEMENT_COLLIDE, elementCollisions, request,
            static (judge, one) => judge.C2SFightElementCollide(one));
    }

    private static Vector3 HitShield(int targetEI, Vector3 hitPos)
    {
        if (EntityManager.Instance.Get(targetEI) is not CombatUnit target)
        {
            return Vector3.Zero;
        }

        (target as ShieldComp)?.TriggerShieldHitted(hitPos);
        return hitPos - target.Position;
    }

    /// <summary>Writes position and direction of a ship. Returns its speed.</summary>
    private static float Describe(Spaceship ship, XYZPos point, XYZPos direction)
    {
        PositionHelper.ToXYZPos(ship.Position, point);
        PositionHelper.ToXYZPos(ship.RootTran?.Forward ?? default, direction);
        return ship.GetCurSpeed();
    }
}
