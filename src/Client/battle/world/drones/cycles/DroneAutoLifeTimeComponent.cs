namespace Orv;

/// <summary>Starts by itself, again and again, as often as it may, and flies home when its time is over.</summary>
public sealed class DroneAutoLifeTimeComponent : DroneCycle, IAwake, IFixedUpdate, IDestroy
{
    protected internal override int CDTimer => TimerType.DroneAutoCDTime;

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
