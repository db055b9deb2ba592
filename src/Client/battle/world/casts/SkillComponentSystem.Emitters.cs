/*
 * Keeps track of a unit's emitters and ends or interrupts them together; EmitterComponentSystem
 * adds an emitter in Init and removes it in DoDestroy.
 */
using FleetClient;

namespace Orv;

public static partial class SkillComponentSystem
{
    private const int Tactical = 2;

    /// <summary>Ends all emitters of the unit, including bullets in flight.</summary>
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

    /// <summary>Stops all emitters. Bullets in flight continue.</summary>
    public static void DoEmitterInterrupt(this SkillComponent self)
    {
        foreach (var emitter in self.emitters.Values)
        {
            emitter.GetComponent<EmitterComponent>()?.DoInterrupt();
        }
    }

    /// <summary>
    /// The Retain is paired with the Release in FixedUpdate, which drops the entry.
    /// </summary>
    public static void AddEmitter(this SkillComponent self, Unit emitter)
    {
        emitter.Retain();
        self.emitters[emitter.Id] = emitter;
    }

    /// <summary>
    /// Only queues the id, so DoDestroy can run inside the loop of ClearAllEmitters. Until the next
    /// FixedUpdate the ended emitter is still in the dictionary, and loops that want active ones
    /// have to check HasEnded.
    /// </summary>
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
