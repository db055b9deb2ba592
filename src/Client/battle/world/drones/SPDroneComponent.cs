namespace Orv;

/// <summary>Formation slots beside a ship for escort drones.</summary>
public sealed class SPDroneComponent : Entity, IAwake, IDestroy
{
    public int maxDroneCooperateCount { get; set; }

    public int droneCooperateCount { get; set; }

    /// <summary>Formation slots by index: true for slots in use.</summary>
    public Dictionary<int, bool> droneCooperateDic { get; } = [];
}

public sealed class SPDroneComponentAwakeSystem : AwakeSystem<SPDroneComponent>
{
    protected override void Awake(SPDroneComponent self) => SPDroneComponentSystem.Awake(self);
}

public sealed class SPDroneComponentDestroySystem : DestroySystem<SPDroneComponent>
{
    protected override void Destroy(SPDroneComponent self) => self.FreeAllSlots();
}
