/*
 * Lets an attack go on from the place where a bullet ended. TriggerNextEmitter tests the kind of
 * end with IsMet and picks the aim with TryAim, then takes a new cast index from the attacker's
 * SkillComponent, files the follow-up bullets under it and publishes a CreateEmitter event. The
 * new emitter keeps the skill and device ids of the old one.
 */
using System.Numerics;
using Orv.EventType;

namespace Orv;

// Follow-up emitters, triggered by the end of a bullet.
public static partial class EmitterComponentSystem
{
    /// <summary>Distance at which a bullet has reached its target. No follow-up emitter is created then.</summary>
    private const float Arrived = 10;

    /// <summary>Creates the next emitter where a bullet has ended, if the emitter's data defines one.</summary>
    /// <param name="targetPos">Target position of the bullet.</param>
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

        // Advanced before the checks below, so a relay that fails them still uses up an index: 5
        // becomes 6, and the next relay gets 7.
        skills.SkillIndex++;
        if (!TryAim(data.relayTarget, unit.TargetUnit, pos, targetPos, out var targetId, out var aim)
            || XPlayUtility.FindEmitterData(data.nextEmitterId) is not { } next)
        {
            return;
        }

        var skillIndex = skills.SkillIndex;
        // The follow-up bullets are the children of bullet 0 of the old cast. They are stored
        // before the event is published, so that its handlers can find them under the new index.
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

    /// <summary>
    /// TimeOrDisOut accepts every end except a hit; conditions not listed accept any end.
    /// </summary>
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
                // Fails for a missing or disposed target and for one closer than 10: at 9.9 the
                // attack stops, at exactly 10 it goes on.
                return target is { IsDisposed: false } && Vector3.Distance(target.Position, pos) >= Arrived;
            case ERelayTarget.InheritTargetPos:
                aim = targetPos;
                return Vector3.Distance(targetPos, pos) >= Arrived;
            // Other kinds go on without a target: id 0 and a zero position.
            default:
                return true;
        }
    }
}
