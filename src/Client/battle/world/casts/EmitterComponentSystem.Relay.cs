using System.Numerics;
using Orv.EventType;

namespace Orv;

// What an ending bullet raises.
public static partial class EmitterComponentSystem
{
    /// <summary>A bullet that ends so near to its aim has nothing left to fly to.</summary>
    private const float Arrived = 10;

    /// <summary>Raises the next emitter where a bullet has ended, when its data say so.</summary>
    /// <param name="targetPos">What the bullet aimed at.</param>
    public static void TriggerNextEmitter(
        this EmitterComponent self, Vector3 pos, Vector3 forward, Quaternion rot, EBulletDestroyType destroyType,
        Vector3 targetPos)
    {
        if (self.EmitterData is not { nextEmitterId: >= 1 } data || !IsMet(data.relayCondi, destroyType)
            || self.GetParent<Unit>() is not { Attacker: { } attacker } unit
            || attacker.GetComponent<SkillComponent>() is not { } skills)
        {
            return;
        }

        skills.SkillIndex++;
        if (!TryAim(data.relayTarget, unit.TargetUnit, pos, targetPos, out var targetId, out var aim)
            || XPlayUtility.FindEmitterData(data.nextEmitterId) is not { } next)
        {
            return;
        }

        var skillIndex = skills.SkillIndex;
        if (skills.GetFightBulletByIndex(self.SkillIndex, 0)?.child is { Count: > 0 } bullets)
        {
            skills.SkillBulletDic[skillIndex] = bullets;
        }

        Game.EventSystem.Publish(new CreateEmitter
        {
            owner = attacker,
            emitterData = next,
            skillIndex = skillIndex,
            skillId = self.SkillId,
            deviceId = self.DeviceId,
            targetUnitId = targetId,
            targetPos = aim,
            isRelay = true,
            originPos = pos,
            originForward = forward,
            originRot = rot,
        });
    }

    private static bool IsMet(ERelayCondi condition, EBulletDestroyType end) => condition switch
    {
        ERelayCondi.HitDestroy => end == EBulletDestroyType.Hit,
        ERelayCondi.TimeOrDisOut => end != EBulletDestroyType.Hit,
        _ => true,
    };

    private static bool TryAim(
        ERelayTarget kind, Unit? target, Vector3 pos, Vector3 targetPos, out int targetId, out Vector3 aim)
    {
        (targetId, aim) = (0, default);
        switch (kind)
        {
            case ERelayTarget.InheritTargetUnit:
                targetId = (int)(target?.Id ?? 0);
                return target is { IsDisposed: false } && Vector3.Distance(target.Position, pos) >= Arrived;
            case ERelayTarget.InheritTargetPos:
                aim = targetPos;
                return Vector3.Distance(targetPos, pos) >= Arrived;
            default:
                return true;
        }
    }
}
