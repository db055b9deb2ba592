using FleetClient;

namespace Orv;

// The emitters that a unit fires with.
public static partial class SkillComponentSystem
{
    private const int Tactical = 2;

    /// <summary>Ends all that the unit fires, and the bullets on their way.</summary>
    public static void ClearAllEmitters(this SkillComponent self, bool exceptTactical)
    {
        foreach (var emitter in self.emitters.Values)
        {
            if (emitter.GetComponent<EmitterComponent>() is { } component
                && !(exceptTactical && component.DeviceType == Tactical))
            {
                component.DoDestroy();
            }
        }
    }

    /// <summary>Nothing more is fired. Bullets on their way fly on.</summary>
    public static void DoEmitterInterrupt(this SkillComponent self)
    {
        foreach (var emitter in self.emitters.Values)
        {
            emitter.GetComponent<EmitterComponent>()?.DoInterrupt();
        }
    }

    public static void AddEmitter(this SkillComponent self, Unit emitter)
    {
        emitter.Retain();
        self.emitters[emitter.Id] = emitter;
    }

    public static void RemoveEmitter(this SkillComponent self, Unit emitter)
    {
        if (emitter is { Attacker: { } attacker } && emitter.GetComponent<EmitterComponent>() is { } component
            && BattleUtil.IsDeviceNeedPrewarnning(component.DeviceId))
        {
            EntityManager.Instance.RemoveMainArtilleryLikeEmitter((int)attacker.Id);
        }

        self.waitRemoveEmitterIds.Add(emitter.Id);
    }
}
