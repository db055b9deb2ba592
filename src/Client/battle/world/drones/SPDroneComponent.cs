namespace Orv;

/// <summary>The places beside a ship for the drones that keep close to it.</summary>
public sealed class SPDroneComponent : Entity, IAwake, IDestroy
{
    public int maxDroneCooperateCount { get; set; }

    public int droneCooperateCount { get; set; }

    /// <summary>Whether each place is taken.</summary>
    public Dictionary<int, bool> droneCooperateDic { get; } = [];
}

public sealed class SPDroneComponentAwakeSystem : AwakeSystem<SPDroneComponent>
{
    protected override void Awake(SPDroneComponent self) => SPDroneComponentSystem.Awake(self);
}

public sealed class SPDroneComponentDestroySystem : DestroySystem<SPDroneComponent>
{
    protected override void Destroy(SPDroneComponent self) => self.FreeAll();
}
