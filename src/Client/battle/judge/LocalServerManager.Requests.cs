using PB;

namespace FleetClient;

// Handles requests from the battle.
public sealed partial class LocalServerManager
{
    private readonly ReusedMessage<S2CFightLockTarget> lockReplies = new(static () => new());
    private readonly ReusedMessage<S2CDroneFly> droneReplies = new(static () => new());

    /// <summary>
    /// Applies the buffs of all hits, then the damage of the first one. A hit whose weapon no longer exists ends the buffs,
    /// unless its target is a projectile.
    /// </summary>
    public void C2SFightHitTarget(C2SFightHitTarget request)
    {
        BaseDevice? firstWeapon = null;
        foreach (var hit in request.request)
        {
            var weapon = FindWeapon(hit.skillId);
            if (hit == request.request[0])
            {
                firstWeapon = weapon;
            }

            if (weapon is not null)
            {
                buffManager.HitTarget(hit, weapon);
            }
            else if (hit.collisionType != CollisionType.CT_Bullet)
            {
                break;
            }
        }

        if (firstWeapon is not null)
        {
            damageCalculator.HitTarget(request.request[0], firstWeapon);
        }
    }

    public void C2SFightTimeScale(C2SFightTimeScale request) =>
        JudgeEvents.TimeScaled.Raise(new S2CFightTimeScale { scale = request.scale, fightTime = new FightTime() });

    public void C2SFightShipCollide(C2SFightShipCollide request) => shipCollisions.C2SFightShipCollide(request);

    public void C2SFightElementCollide(C2SFightElementCollide request) =>
        elementCollisions.C2SFightElementCollide(request);

    /// <summary>Accepts all target changes.</summary>
    public void C2SFightLockTarget(C2SFightLockTarget request)
    {
        var reply = lockReplies.Get();
        reply.lockTarget = request.lockTarget;
        JudgeEvents.TargetsLocked.Raise(reply);
        lockReplies.Release(reply);
    }

    public void C2SDroneFly(C2SDroneFly request)
    {
        var reply = droneReplies.Get();
        reply.droneId.Clear();
        reply.droneId.AddRange(request.droneId);
        JudgeEvents.DronesLaunched.Raise(reply);
        droneReplies.Release(reply);
    }
}
