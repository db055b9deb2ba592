/*
 * Runs the launch cycle of drones that attack with a single skill. Awake stores the squared launch
 * distance and starts the initial cooldown; the fixed update then asks for a launch while the
 * target is near enough. No lifetime timer is defined, so StartLifeTimer does nothing here and the
 * UseSkillCB event ends the attack.
 */
using System.Numerics;
using Orv.EventType;

namespace Orv;

/// <summary>Launches the drone when the ship's target is near. Returns after using its skill.</summary>
public sealed class DroneBombingLifeTimeComponent : DroneCycle, IAwake, IFixedUpdate, IDestroy
{
    public float combatDistanceSqr { get; set; }

    protected internal override int CDTimer => TimerType.DroneBombingCDTime;
}

public sealed class DroneBombingLifeTimeComponentAwakeSystem : AwakeSystem<DroneBombingLifeTimeComponent>
{
    protected override void Awake(DroneBombingLifeTimeComponent self)
    {
        var distance = self.DroneComponent?.droneConfig.combatDistance ?? 0;
        // Squared once here to compare with DistanceSquared without a root: 300 becomes 90000. A
        // missing drone gives 0, and then no target counts as near.
        self.combatDistanceSqr = (float)distance * distance;
        self.StartPreCDTimer();
    }
}

public sealed class DroneBombingLifeTimeComponentFixedUpdateSystem : FixedUpdateSystem<DroneBombingLifeTimeComponent>
{
    protected override void FixedUpdate(DroneBombingLifeTimeComponent self)
    {
        // A drone that is already out must not ask again, so only None and Dead pass. A missing
        // DroneComponent fails the test too.
        if (self.DroneComponent?.droneState is DroneStateEnum.None or DroneStateEnum.Dead
            && self.OwnerSP is { } owner && owner.GetTargetSP() is { } target
            && Vector3.DistanceSquared(owner.Position, target.Position) < self.combatDistanceSqr)
        {
            self.TryFlyAway();
        }
    }
}

public sealed class DroneBombingLifeTimeComponentDestroySystem : DestroySystem<DroneBombingLifeTimeComponent>
{
    protected override void Destroy(DroneBombingLifeTimeComponent self) => self.Stop();
}

public sealed class UseSkillCBEvent_DroneBombing : AEvent<UseSkillCB>
{
    protected override void Run(UseSkillCB a)
    {
        // The event concerns units of other kinds as well; this component marks the drones whose
        // flight ends with the skill.
        if (a.unit.GetComponent<DroneBombingLifeTimeComponent>() is not null)
        {
            a.unit.GetComponent<DroneComponent>()?.SetDroneState(DroneStateEnum.TimeOut);
        }
    }
}
