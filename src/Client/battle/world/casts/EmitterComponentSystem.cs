using Orv.Config;
using Orv.EventType;

namespace Orv;

public static partial class EmitterComponentSystem
{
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

        owner.GetComponent<SkillComponent>()?.AddEmitter(unit);
        self.Place(unit, order);
        foreach (var mouthData in data.mouths)
        {
            var mouth = UnitFactory.CreateMouth(unit, mouthData);
            if (self.HasEnded)
            {
                // The first shot has already hit, and the reply has ended the attacker or the battle.
                mouth.GetComponent<EmitterMouthComponent>()?.DoDestroy(isActiveDestroy: true);
                return;
            }

            self.Mouths.Add(mouth);
        }

        if (data.mouths.Count == 0)
        {
            self.DoDestroy();
        }
    }

    public static void Follow(this EmitterComponent self)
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
        self.DomainScene()?.GetComponent<UnitComponent>()?.Remove(unit);
    }

    private static void Place(this EmitterComponent self, Unit unit, in CreateEmitter order)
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
}
