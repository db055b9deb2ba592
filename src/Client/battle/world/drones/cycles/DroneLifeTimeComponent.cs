namespace Orv;

/// <summary>Starts at once, flies home when its time is over, and is gone then.</summary>
public sealed class DroneLifeTimeComponent : DroneCycle, IAwake, IDestroy
{
    public override bool IsForOneUse => true;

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
