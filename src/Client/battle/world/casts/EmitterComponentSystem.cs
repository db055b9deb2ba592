/*
 * Runs an emitter from creation to its end. Init registers it with the owner's SkillComponent,
 * places it and creates its mouths, which may fire at once. It ends when MouthDestroy has counted
 * as many ended mouths as its data has, or when DoDestroy is called directly. TriggerNextEmitter
 * chains a follow-up emitter by publishing CreateEmitter under a new cast number. DoDestroy sets
 * EmitterData to null, after which FollowOwner and TriggerNextEmitter do nothing.
 */
using System.Numerics;
using Orv.Config;
using Orv.EventType;

namespace Orv;

public static class EmitterComponentSystem
{
    /// <summary>Distance at which a bullet has reached its target. No follow-up emitter is created then.</summary>
    private const float ArrivalDistance = 10;

    /// <summary>Initializes the emitter and creates its mouths, which start to fire.</summary>
    public static void Init(this EmitterComponent self, in CreateEmitter order)
    {
        var unit = self.GetParent<Unit>()!;
        var (owner, data) = (order.owner, order.emitterData);
        (unit.Owner, unit.Attacker) = (owner, owner);
        (self.EmitterData, self.Order, self.CancellationToken) = (data, order, unit.CancellationToken);
        self.DeviceType = DeviceCategory.Instance?.Get(order.deviceId)?.deviceType ?? 0;
        foreach (var mouth in data.mouths)
        {
            self.TotalBulletCount += mouth.GetBulletCount();
        }

        // Has to precede the mouths, which may fire during creation: HasEmitterOf finds the
        // emitter only through this entry, and without it RecycleSkillData could release the
        // cast's bullets too early.
        owner.GetComponent<SkillComponent>()?.AddEmitter(unit);
        self.InitTransform(unit, order);
        foreach (var mouthData in data.mouths)
        {
            var mouth = UnitFactory.CreateMouth(unit, mouthData);
            // DoDestroy has then already gone through Mouths, which doesn't contain this mouth
            // yet, so it is ended here and the remaining ones are not created.
            if (self.HasEnded)
            {
                // The first shot has already hit, and the reply has ended the attacker or the battle.
                mouth.GetComponent<EmitterMouthComponent>()?.DoDestroy(isActiveDestroy: true);
                return;
            }

            self.Mouths.Add(mouth);
        }

        // Without mouths, MouthDestroy would never be called to end the emitter.
        if (data.mouths.Count == 0)
        {
            self.DoDestroy();
        }
    }

    public static void FollowOwner(this EmitterComponent self)
    {
        if (self.EmitterData?.followType == EEmitterFollowType.FollowOwner
            && self.GetParent<Unit>() is { Owner: { IsDisposed: false } owner } unit)
        {
            unit.Position = owner.Position;
            unit.Rotation = owner.Rotation;
        }
    }

    public static void DoInterrupt(this EmitterComponent self) => self.Interrupted = true;

    /// <summary>Removes a mouth that has ended. The last one ends the emitter.</summary>
    public static void MouthDestroy(this EmitterComponent self, Unit mouth)
    {
        self.Mouths.Remove(mouth);
        // Compares with the number of mouths in the data, not with Mouths, because Init adds them
        // one by one. With two mouths, if the first ends before the second exists, the count is 1
        // of 2 and the emitter goes on.
        if (++self.CurEndEmitterCount == self.EmitterData?.mouths.Count)
        {
            self.DoDestroy();
        }
    }

    /// <summary>Ends the emitter with its mouths and their bullets. Further calls do nothing.</summary>
    public static void DoDestroy(this EmitterComponent self)
    {
        if (self.HasEnded || self.GetParent<Unit>() is not { } unit)
        {
            return;
        }

        self.CancellationToken?.Cancel(true);
        self.CancellationToken = null;
        var skillComponent = unit.Attacker?.GetComponent<SkillComponent>();
        skillComponent?.RemoveEmitter(unit);
        // Releases nothing while the timeline can still start actions or another emitter of the
        // same cast is active.
        skillComponent?.RecycleSkillData(self.SkillIndex);
        foreach (var mouth in self.Mouths)
        {
            if (mouth is { IsDead: false, IsDisposed: false })
            {
                mouth.GetComponent<EmitterMouthComponent>()?.DoDestroy(true);
            }
        }

        self.Mouths.Clear();
        self.EmitterData = null;
        self.DomainScene()?.GetComponent<UnitComponent>()?.Remove(unit);
    }

    /// <summary>Creates the next emitter where a bullet has ended, if the emitter's data defines one.</summary>
    /// <param name="targetPos">Target position of the bullet.</param>
    public static void TriggerNextEmitter(
        this EmitterComponent self, Vector3 pos, Vector3 forward, Quaternion rot, EBulletDestroyType destroyType,
        Vector3 targetPos)
    {
        if (self.EmitterData is not { nextEmitterId: >= 1 } data || !IsFulfilled(data.relayCondi, destroyType)
            || self.GetParent<Unit>() is not { Attacker: { } attacker } unit
            || attacker.GetComponent<SkillComponent>() is not { } skillComponent)
        {
            return;
        }

        // Raised before the target is checked, so a follow-up that is then dropped still uses up a
        // number: if the last one was 4, it takes 5 and the next cast gets 6.
        skillComponent.SkillIndex++;
        if (!TryGetTarget(data.relayTarget, unit.TargetUnit, pos, targetPos, out var targetId, out var aimPosition)
            || XPlayUtility.FindEmitterData(data.nextEmitterId) is not { } nextEmitter)
        {
            return;
        }

        var skillIndex = skillComponent.SkillIndex;
        // Follow-up bullets are the children of the first bullet in this emitter's cast. The new
        // number gets the same list, not a copy, because MayStillFire compares references; this
        // keeps EndBullets from releasing the list with the earlier cast.
        if (skillComponent.GetFightBulletByIndex(self.SkillIndex, 0)?.child is { Count: > 0 } bullets)
        {
            skillComponent.SkillBulletDic[skillIndex] = bullets;
        }

        Game.EventSystem.Publish(new CreateEmitter
        {
            owner = attacker,
            emitterData = nextEmitter,
            skillIndex = skillIndex,
            skillId = self.SkillId,
            deviceId = self.DeviceId,
            targetUnitId = targetId,
            targetPos = aimPosition,
            isRelay = true,
            originPos = pos,
            originForward = forward,
            originRot = rot,
        });
    }

    private static void InitTransform(this EmitterComponent self, Unit unit, in CreateEmitter order)
    {
        if (order.isRelay)
        {
            unit.Position = order.originPos;
            unit.Rotation = order.originRot;
        }
        else if (order.emitterData.followType == EEmitterFollowType.FollowOwner)
        {
            unit.Position = order.owner.Position + order.emitterData.offset;
        }

        unit.TargetUnit = order.targetUnitId < 1
            ? null
            : self.DomainScene()?.GetComponent<UnitComponent>()?.Get(order.targetUnitId);
    }

    private static bool IsFulfilled(ERelayCondi condition, EBulletDestroyType destroyType) => condition switch
    {
        ERelayCondi.HitDestroy => destroyType == EBulletDestroyType.Hit,
        ERelayCondi.TimeOrDisOut => destroyType != EBulletDestroyType.Hit,
        _ => true,
    };

    /// <summary>
    /// Returns false if the inherited target unit is gone or the inherited target is nearer than
    /// ArrivalDistance. A bullet that ends 4 away from it starts no follow-up, one that ends 10 or
    /// 25 away does. Other relay targets succeed with id 0 and a default position.
    /// </summary>
    private static bool TryGetTarget(
        ERelayTarget relayTarget, Unit? target, Vector3 pos, Vector3 targetPos, out int targetId, out Vector3 aimPosition)
    {
        (targetId, aimPosition) = (0, default);
        switch (relayTarget)
        {
            case ERelayTarget.InheritTargetUnit:
                targetId = (int)(target?.Id ?? 0);
                return target is { IsDisposed: false } && Vector3.Distance(target.Position, pos) >= ArrivalDistance;
            case ERelayTarget.InheritTargetPos:
                aimPosition = targetPos;
                return Vector3.Distance(targetPos, pos) >= ArrivalDistance;
            default:
                return true;
        }
    }
}
