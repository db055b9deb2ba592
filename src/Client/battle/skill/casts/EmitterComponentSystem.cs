/*
 * Runs an emitter from its start to its end. Init places the unit, registers it with the owner's
 * SkillComponent and creates a mouth for each record; Follow then keeps it on its owner. Mouths
 * report their end through MouthDestroy, and the last one leads to DoDestroy, which can also be
 * called early. The cancellation token doubles as the state: once it is null the emitter has
 * ended, and Init checks this after each mouth because creating one can already end it.
 */
using Orv.Config;
using Orv.EventType;
using PB;

namespace Orv;

public static partial class EmitterComponentSystem
{
    private const int Zone = 1;

    /// <summary>Puts the emitter in its place and lets its mouths fire.</summary>
    /// <param name="param">The event that has raised it.</param>
    public static async OrvTask Init(this EmitterComponent self, EmitterData emitterData, Unit? owner, object? param)
    {
        var unit = self.GetParent<Unit>()!;
        (unit.Owner, unit.Attacker) = (owner, owner);
        (self.EmitterData, self.CancellationToken) = (emitterData, unit.CancellationToken);
        self.TotalBulletCount = emitterData.mouths.Sum(static one => one.GetBulletCount());
        owner?.GetComponent<SkillComponent>()?.AddEmitter(unit);
        if (owner is not null && emitterData.followType == EEmitterFollowType.FollowOwner)
        {
            unit.Position = owner.Position + emitterData.offset;
        }

        if (param is CreateEmitter cause)
        {
            // Comes after the placing above, so that a relay's origin wins over the owner's
            // position.
            self.Take(unit, cause);
        }

        // Goes through the parameter, as the component's own EmitterData becomes null if the
        // emitter ends during the loop.
        foreach (var mouthData in emitterData.mouths)
        {
            var info = new UnitInfo { UnitId = IdGenerater.Instance.GenerateUnitId(Zone) };
            var mouth = UnitFactory.Create(
                self.DomainScene()!, info, EntityType.Orv_EmitterMouth, mouthData, unit, false, self.SkillIndex, param);
            if (self.HasEnded)
            {
                // Its first shot has hit, and the answer has ended the attacker or the battle.
                mouth.GetComponent<EmitterMouthComponent>()?.DoDestroy(isActiveDestroy: true);
                return;
            }

            self.Mouths.Add(mouth);
        }

        if (emitterData.mouths.Count == 0)
        {
            // Without mouths no MouthDestroy would ever come to end it.
            self.DoDestroy();
        }

        // Nothing is awaited before this, so the mouths exist by the time the call returns.
        await OrvTask.CompletedTask;
    }

    public static void Follow(this EmitterComponent self)
    {
        // Once the owner is disposed, the emitter stays where it last was.
        if (self.EmitterData?.followType == EEmitterFollowType.FollowOwner
            && self.GetParent<Unit>() is { Owner: { IsDisposed: false } owner } unit)
        {
            unit.Position = owner.Position;
            unit.Rotation = owner.Rotation;
        }
    }

    public static void DoInterrupt(this EmitterComponent self) => self.Interrupted = true;

    /// <summary>A mouth has ended; the last one ends the emitter.</summary>
    public static void MouthDestroy(this EmitterComponent self, Unit mouth)
    {
        self.Mouths.Remove(mouth);
        // Compared with the authored number, not with the Mouths list, which Init may still be
        // filling. With three records, the third end closes the emitter; after DoDestroy the data
        // is null and nothing matches.
        if (++self.CurEndEmitterCount == self.EmitterData?.mouths.Count)
        {
            self.DoDestroy();
        }
    }

    /// <summary>Ends the emitter with its mouths and their bullets. Again, it does nothing.</summary>
    public static void DoDestroy(this EmitterComponent self)
    {
        if (self.HasEnded || self.GetParent<Unit>() is not { } unit)
        {
            return;
        }

        self.CancellationToken?.Cancel(true);
        // Cleared before the mouths are ended, so that a call coming back from one of them returns
        // at the check above.
        self.CancellationToken = null;
        var skills = unit.Attacker?.GetComponent<SkillComponent>();
        skills?.RemoveEmitter(unit);
        skills?.RecycleSkillData(self.SkillIndex);
        foreach (var mouth in self.Mouths)
        {
            if (mouth is { IsDead: false, IsDisposed: false })
            {
                mouth.GetComponent<EmitterMouthComponent>()?.DoDestroy(true);
            }
        }

        self.Mouths.Clear();
        self.EmitterData = null;
        // Removed last, since the steps above still need the unit and its scene.
        self.DomainScene()?.GetComponent<UnitComponent>()?.Remove(unit);
    }

    private static void Take(this EmitterComponent self, Unit unit, CreateEmitter cause)
    {
        (self.SkillId, self.DeviceId, self.IsRelay) = (cause.skillId, cause.deviceId, cause.isRelay);
        self.FirstBulletIndex = cause.firstBulletIndex;
        self.DeviceType = DeviceCategory.Instance?.Get(cause.deviceId)?.deviceType ?? 0;
        if (cause.isRelay)
        {
            unit.Position = cause.originPos;
            unit.Rotation = cause.originRot;
        }

        // Ids below 1 mean that there is no target.
        unit.TargetUnit = cause.targetUnitId < 1
            ? null
            : self.DomainScene()?.GetComponent<UnitComponent>()?.Get(cause.targetUnitId);
    }
}
