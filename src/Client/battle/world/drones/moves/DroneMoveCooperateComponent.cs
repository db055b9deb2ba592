namespace Orv;

/// <summary>Drone movement: keeps a formation slot beside the ship.</summary>
public sealed class DroneMoveCooperateComponent : DroneMover, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>Index of the slot; -1 while the drone is in its ship.</summary>
    public int droneCooperateIndex { get; set; } = -1;
}

public sealed class DroneMoveCooperateComponentAwakeSystem : AwakeSystem<DroneMoveCooperateComponent>
{
    protected override void Awake(DroneMoveCooperateComponent self)
    {
        self.InitSpeeds();
        self.ResetDroneCooperateIndex();
    }
}

public sealed class DroneMoveCooperateComponentFixedUpdateSystem : FixedUpdateSystem<DroneMoveCooperateComponent>
{
    protected override void FixedUpdate(DroneMoveCooperateComponent self)
    {
        if (self.IsFlying())
        {
            self.FixedUpdateMove();
        }
    }
}

public sealed class DroneMoveCooperateComponentDestroySystem : DestroySystem<DroneMoveCooperateComponent>
{
    protected override void Destroy(DroneMoveCooperateComponent self) => self.ResetDroneCooperateIndex();
}
