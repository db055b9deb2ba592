/*
 * Steers a drone with Orbit but leaves the axis arroundV3 at zero, so the path leads straight to
 * the nearest point at the target's radius. If no target is near, that point belongs to the
 * drone's own ship.
 */
namespace Orv;

/// <summary>Drone movement: flies straight to the ship's target.</summary>
public sealed class DroneMoveBombingComponent : DroneMover, IAwake, IFixedUpdate;

public sealed class DroneMoveBombingComponentAwakeSystem : AwakeSystem<DroneMoveBombingComponent>
{
    protected override void Awake(DroneMoveBombingComponent self) => self.InitSpeeds();
}

public sealed class DroneMoveBombingComponentFixedUpdateSystem : FixedUpdateSystem<DroneMoveBombingComponent>
{
    protected override void FixedUpdate(DroneMoveBombingComponent self) =>
        self.UpdateFlight(static (mover, unit) => mover.Orbit(unit, mover.GetShipToOrbit()));
}
