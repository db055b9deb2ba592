/*
 * Keeps the battle message's ships and drones in two dictionaries, so that units can be created
 * later by id alone. Adding the component fills them through SPManagerComponentSystem.Awake, and
 * destroying it empties them.
 */
using PB;

namespace Orv;

/// <summary>Data of ships and their drones from the battle's message, by entity id.</summary>
public sealed class SPManagerComponent : Entity, IAwake, IDestroy
{
    public Dictionary<int, FightShip> shipDatas { get; } = [];

    /// <summary>
    /// The owner id is the key of the drone's ship in shipDatas.
    /// </summary>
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
