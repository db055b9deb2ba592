/*
 * Fills requests about hits and collisions and passes each to SendRequest, along with the judge
 * method that takes it. The public methods ask CanSend about the attacker before they touch a
 * message, and drop the report if it refuses. Messages come from ReusedMessage holders with their
 * nested objects in place, so a method must set each field that matters.
 * C2SSkillHitTargetCalHitPos only converts the position and then continues in C2SSkillHitTarget.
 */
using System.Numerics;
using PB;

namespace FleetClient;

// Requests that report hits and collisions to the judge.
public sealed partial class ProcessorManager
{
    /// <summary>
    /// The factory adds the single entry and its position, because the sender takes entry 0 without
    /// checking.
    /// </summary>
    private readonly ReusedMessage<C2SFightHitTarget> hitRequests =
        new(static () => new() { request = { new() { hitPos = new() } } });
    /// <summary>
    /// All five vectors must exist beforehand: Describe writes into the objects it is given and
    /// returns only the speed.
    /// </summary>
    private readonly ReusedMessage<C2SFightShipCollide> shipCollisionRequests =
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
    private readonly ReusedMessage<C2SFightElementCollide> elementCollisionRequests =
        new(static () => new() { request = { new() } });

    public void C2SSkillHitTarget(
        int attackerId, int targetId, int skillId, CollisionType collisionType, ShipPart partType, Vector3 hitPos,
        int childFightBulletNum)
    {
        if (!CanSend(attackerId))
        {
            return;
        }

        var request = hitRequests.Get();
        var hit = request.request[0];
        (hit.atkShipId, hit.targetId, hit.skillId) = (attackerId, targetId, skillId);
        (hit.collisionType, hit.hitPart) = (collisionType, partType);
        (hit.hitPos, hit.childFightBulletNum) = (PositionHelper.ToXYZPos(hitPos, hit.hitPos), childFightBulletNum);
        // The static lambda gets judge and message as arguments and captures nothing, so no
        // closure is created per hit.
        SendRequest(
            ProtoIdDefine.FIGHT_HIT_TARGET, hitRequests, request, static (judge, message) => judge.C2SFightHitTarget(message));
    }

    /// <summary>
    /// Like <see cref="C2SSkillHitTarget"/>, but takes a world position and converts it to what the request needs for this
    /// collision type.
    /// </summary>
    public void C2SSkillHitTargetCalHitPos(
        int attackerId, int targetId, int skillId, CollisionType collisionType, ShipPart partType, Vector3 hitPos,
        int childFightBulletNum)
    {
        // Ship parts need no position, shields need an offset from the target, and other types
        // keep the world position. The shield reacts even if the report is then refused, as
        // CanSend is asked only in the next call.
        var pos = collisionType switch
        {
            CollisionType.CT_ShipPart => Vector3.Zero,
            CollisionType.CT_Shield => HitShield(targetId, hitPos),
            _ => hitPos,
        };
        C2SSkillHitTarget(attackerId, targetId, skillId, collisionType, partType, pos, childFightBulletNum);
    }

    public void C2SFightShipCollide(
        int attackerId, CollisionType attackerCollisionType, ShipPart attackerPart, int targetId,
        CollisionType targetCollisionType, ShipPart targetPart, Vector3 hitPos)
    {
        // Both must be ships that still exist, since position, direction and speed are read from
        // them.
        if (EntityManager.Instance.Get(attackerId) is not Spaceship attacker
            || EntityManager.Instance.Get(targetId) is not Spaceship target || !CanSend(attackerId))
        {
            return;
        }

        var request = shipCollisionRequests.Get();
        var collision = request.request[0];
        (collision.iShipId, collision.iShipPart, collision.iCollisionType) = (attackerId, attackerPart, attackerCollisionType);
        collision.iSpeed = Describe(attacker, collision.iPoint, collision.iDirection);
        (collision.pShipId, collision.pShipPart, collision.pCollisionType) = (targetId, targetPart, targetCollisionType);
        collision.pSpeed = Describe(target, collision.pPoint, collision.pDirection);
        collision.collidePoint = PositionHelper.ToXYZPos(hitPos, collision.collidePoint);
        SendRequest(ProtoIdDefine.FIGHT_SHIP_COLLIDE, shipCollisionRequests, request,
            static (judge, message) => judge.C2SFightShipCollide(message));
    }

    /// <summary>
    /// Passes on only ids, type and part. Neither entity is looked up in this method, so a missing
    /// target doesn't stop the report here.
    /// </summary>
    public void C2SFightElementCollide(int attackerId, int targetId, CollisionType collisionType, ShipPart shipPart)
    {
        if (!CanSend(attackerId))
        {
            return;
        }

        var request = elementCollisionRequests.Get();
        var collision = request.request[0];
        (collision.iEntityId, collision.pEntityId) = (attackerId, targetId);
        (collision.pCollisionType, collision.pShipPart) = (collisionType, shipPart);
        SendRequest(ProtoIdDefine.FIGHT_ELEMENT_COLLIDE, elementCollisionRequests, request,
            static (judge, message) => judge.C2SFightElementCollide(message));
    }

    private static Vector3 HitShield(int targetId, Vector3 hitPos)
    {
        // A target that is gone or no combat unit gives a zero offset, and the report still goes
        // on.
        if (EntityManager.Instance.Get(targetId) is not CombatUnit target)
        {
            return Vector3.Zero;
        }

        (target as ShieldComp)?.TriggerShieldHitted(hitPos);
        // Plain difference along world axes, without the target's rotation: a hit at (12, 0, 1) on
        // a target at (10, 0, 0) gives (2, 0, 1).
        return hitPos - target.Position;
    }

    /// <summary>Writes position and direction of a ship. Returns its speed.</summary>
    private static float Describe(Spaceship ship, XYZPos point, XYZPos direction)
    {
        PositionHelper.ToXYZPos(ship.Position, point);
        // A ship without a root transform reports a zero direction.
        PositionHelper.ToXYZPos(ship.RootTran?.Forward ?? default, direction);
        return ship.GetCurSpeed();
    }
}
