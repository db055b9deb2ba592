/*
 * Runs a launch cycle that depends on no target and no formation slot. Awake starts the initial
 * cooldown, DroneCDTimer marks it as over, and the fixed update keeps calling TryFlyAway, which
 * checks the uses, the cooldown and the ship's state.
 */
namespace Orv;

/// <summary>Launches the drone automatically until its uses are exhausted. Returns after its lifetime.</summary>
public sealed class DroneAutoLifeTimeComponent : DroneCycle, IAwake, IFixedUpdate, IDestroy
{
    protected internal override int CDTimer => TimerType.DroneAutoCDTime;

    /// <summary>
    /// DroneLifeTimer handles this type and sets TimeOut, so the drone flies back instead of being
    /// returned at once.
    /// </summary>
    protected internal override int LifeTimer => TimerType.DroneAutoLifeTime;
}

public sealed class DroneAutoLifeTimeComponentAwakeSystem : AwakeSystem<DroneAutoLifeTimeComponent>
{
    protected override void Awake(DroneAutoLifeTimeComponent self) => self.StartPreCDTimer();
}

public sealed class DroneAutoLifeTimeComponentFixedUpdateSystem : FixedUpdateSystem<DroneAutoLifeTimeComponent>
{
    protected override void FixedUpdate(DroneAutoLifeTimeComponent self) => self.TryFlyAway();
}

public sealed class DroneAutoLifeTimeComponentDestroySystem : DestroySystem<DroneAutoLifeTimeComponent>
{
    protected override void Destroy(DroneAutoLifeTimeComponent self) => self.Stop();
}
