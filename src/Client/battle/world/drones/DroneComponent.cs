using FleetClient;
using PB;

namespace Orv;

/// <summary>Drone of a ship. The scene has an entity with the same id.</summary>
public sealed class DroneComponent : Entity, IAwake, IDestroy
{
    private FleetClient.Spaceship? ownerSP;

    public FightDrone fightDrone { get; set; } = null!;

    public Config.Drone droneConfig { get; set; } = null!;

    public DroneStateEnum droneState { get; set; }

    /// <summary>True if the drone may fire in this step.</summary>
    public bool CanAttack { get; set; } = true;

    public Unit? Unit => GetParent<Unit>();

    /// <summary>The ship's entity in the scene, even if it is destroyed. Null if it never existed.</summary>
    public FleetClient.Spaceship? OwnerSP =>
        ownerSP ??= EntityManager.Instance.Get((int)(fightDrone.@base?.ownerId ?? 0)) as FleetClient.Spaceship;

    internal void Reset() => (ownerSP, droneState) = (null, DroneStateEnum.None);
}

public sealed class DroneComponentDestroySystem : DestroySystem<DroneComponent>
{
    protected override void Destroy(DroneComponent self) => self.Reset();
}
