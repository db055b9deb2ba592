using PB;

namespace Orv;

/// <summary>The ships of the battle's message and the drones that they brought, by their entity ids.</summary>
public sealed class SPManagerComponent : Entity, IAwake, IDestroy
{
    public Dictionary<int, FightShip> shipDatas { get; } = [];

    public Dictionary<int, (int OwnerId, FightDrone Drone)> droneDatas { get; } = [];
}

public sealed class SPManagerComponentAwakeSystem : AwakeSystem<SPManagerComponent>
{
    protected override void Awake(SPManagerComponent self) => SPManagerComponentSystem.Awake(self);
}

public sealed class SPManagerComponentDestroySystem : DestroySystem<SPManagerComponent>
{
    protected override void Destroy(SPManagerComponent self)
    {
        self.shipDatas.Clear();
        self.droneDatas.Clear();
    }
}
