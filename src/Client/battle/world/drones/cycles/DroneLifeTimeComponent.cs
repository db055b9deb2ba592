namespace Orv;

/// <summary>Launches the drone at once. It returns after its lifetime and is removed.</summary>
public sealed class DroneLifeTimeComponent : DroneCycle, IAwake, IDestroy
{
    public override bool IsSingleUse => true;

    protected internal override int LifeTimer => TimerType.DroneLifeTime;
}

public sealed class DroneLifeTimeComponentAwakeSystem : AwakeSystem<DroneLifeTimeComponent>
{
    protected override void Awake(DroneLifeTimeComponent self) => DroneHelper.FlyAwayCB((int)self.Id);
}

public sealed class DroneLifeTimeComponentDestroySystem : DestroySystem<DroneLifeTimeComponent>
{
    protected override void Destroy(DroneLifeTimeComponent self) => self.Stop();
}
