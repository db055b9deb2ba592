using PB;

namespace FleetClient;

// Handles requests from the battle.
public sealed partial class LocalServerManager
{
    private readonly ReusedMessage<S2CFightLockTarget> lockAnswers = new(static () => new());
    private readonly ReusedMessage<S2CDroneFly> droneAnswers = new(static () => new());

    /// <summary>
    /// Applies the buffs of all hits, then the damage of the first one. A hit whose weapon no longer exists ends the buffs,
    /// unless its target is a projectile.
    /// </summary>
    public void C2SFightHitTarget(C2SFightHitTarget request)
    {
        BaseDevice? first = null;
        foreach (var hit in request.request)
        {
            var weapon = FindWeapon(hit.skillId);
            if (hit == request.request[0])
            {
                first = weapon;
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

        if (first is not null)
        {
            damageComp.HitTarget(request.request[0], first);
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
        var answer = lockAnswers.Take();
        answer.lockTarget = request.lockTarget;
        JudgeEvents.TargetsLocked.Raise(answer);
        lockAnswers.GiveBack(answer);
    }

    public void C2SDroneFly(C2SDroneFly request)
    {
        var answer = droneAnswers.Take();
        answer.droneId.Clear();
        answer.droneId.AddRange(request.droneId);
        JudgeEvents.DronesLeft.Raise(answer);
        droneAnswers.GiveBack(answer);
    }
}
