/*
 * Runs the launch cycle of escort drones, which also depends on the formation slots of the ship.
 * After the initial cooldown, the fixed update calls TryFlyAway while SPDroneComponent reports a
 * free slot. The check itself reserves nothing. At the end of the lifetime, a timer class of its
 * own returns the drone.
 */
namespace Orv;

/// <summary>Launches the drone when a formation slot is free. Returns to the ship at once after its lifetime.</summary>
public sealed class DroneCooperateLifeTimeComponent : DroneCycle, IAwake, IFixedUpdate, IDestroy
{
    protected internal override int CDTimer => TimerType.DroneCooperateCDTime;

    protected internal override int LifeTimer => TimerType.DroneCooperateLifeTime;
}

public sealed class DroneCooperateLifeTimeComponentAwakeSystem : AwakeSystem<DroneCooperateLifeTimeComponent>
{
    protected override void Awake(DroneCooperateLifeTimeComponent self) => self.StartPreCDTimer();
}

public sealed class DroneCooperateLifeTimeComponentFixedUpdateSystem : FixedUpdateSystem<DroneCooperateLifeTimeComponent>
{
    protected override void FixedUpdate(DroneCooperateLifeTimeComponent self)
    {
        // Comparing with false also blocks the launch when there is no slot component, because the
        // result is then null.
        if (self.DroneComponent is { } drone && DroneHelper.GetFormationSlots(drone)?.IsDroneCooperateFull() == false)
        {
            self.TryFlyAway();
        }
    }
}

public sealed class DroneCooperateLifeTimeComponentDestroySystem : DestroySystem<DroneCooperateLifeTimeComponent>
{
    protected override void Destroy(DroneCooperateLifeTimeComponent self) => self.Stop();
}

[Timer(TimerType.DroneCooperateLifeTime)]
public sealed class DroneCooperateLifeTimer : ATimer<DroneCooperateLifeTimeComponent>
{
    protected override void Run(DroneCooperateLifeTimeComponent? t)
    {
        if (t?.Unit is { } unit)
        {
            // The formation movement doesn't look at droneState, so setting TimeOut as
            // DroneLifeTimer does would start no flight back.
            DroneHelper.ReturnDrone(unit);
        }
    }
}
