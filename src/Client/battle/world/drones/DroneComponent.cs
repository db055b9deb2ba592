using FleetClient;
using PB;

namespace Orv;

/// <summary>A small craft that a ship lets out. It exists in the scene under the same number.</summary>
public sealed class DroneComponent : Entity, IAwake, IDestroy
{
    private FleetClient.Spaceship? ownerSP;

    public FightDrone fightDrone { get; set; } = null!;

    public Config.Drone droneConfig { get; set; } = null!;

    public DroneStateEnum droneState { get; set; }

    /// <summary>Whether it may fire in this step.</summary>
    public bool CanAttack { get; set; } = true;

    public Unit? Unit => GetParent<Unit>();

    /// <summary>Its ship in the scene, also when that is destroyed; none when it never was there.</summary>
    public FleetClient.Spaceship? OwnerSP =>
        ownerSP ??= EntityManager.Instance.Get((int)(fightDrone.@base?.ownerId ?? 0)) as FleetClient.Spaceship;

    internal void Forget() => (ownerSP, droneState) = (null, DroneStateEnum.None);
}

public sealed class DroneComponentDestroySystem : DestroySystem<DroneComponent>
{
    protected override void Destroy(DroneComponent self) => self.Forget();
}
