/*
 * Moves a drone in circles around the ship that GetShipToOrbit chooses. A repeated timer replaces
 * the axis arroundV3, and Orbit reads it on the fixed update to find the next point of the circle.
 * UpdateFlight calls Orbit only in the Alive state and handles the way back itself.
 */
using FleetEngine;

namespace Orv;

/// <summary>Drone movement: circles the ship or its target. Changes the direction every 3 s.</summary>
public sealed class DroneMoveAroundComponent : DroneMover, IAwake, IFixedUpdate, IDestroy
{
    internal long arroundChangeForwardTimerId;
}

public sealed class DroneMoveAroundComponentAwakeSystem : AwakeSystem<DroneMoveAroundComponent>
{
    private const int TurnTime = 3000;

    protected override void Awake(DroneMoveAroundComponent self)
    {
        self.InitSpeeds();
        // The first axis arrives after 3 s. Until then arroundV3 is zero, and Orbit heads straight
        // for the circle's nearest point.
        self.arroundChangeForwardTimerId = StateFrameTimerComponent.Instance!.NewRepeatedTimerByTime(
            TurnTime, TimerType.ArroundChangeForward, self);
    }
}

public sealed class DroneMoveAroundComponentFixedUpdateSystem : FixedUpdateSystem<DroneMoveAroundComponent>
{
    protected override void FixedUpdate(DroneMoveAroundComponent self) =>
        self.UpdateFlight(static (mover, unit) => mover.Orbit(unit, mover.GetShipToOrbit()));
}

public sealed class DroneMoveAroundComponentDestroySystem : DestroySystem<DroneMoveAroundComponent>
{
    protected override void Destroy(DroneMoveAroundComponent self)
    {
        // A repeated timer doesn't end by itself, so it has to be removed here.
        StateFrameTimerComponent.Instance?.Remove(ref self.arroundChangeForwardTimerId);
        self.arroundV3 = default;
    }
}

[Timer(TimerType.ArroundChangeForward)]
public sealed class ArroundChangeForwardTimer : ATimer<DroneMoveAroundComponent>
{
    /// <summary>
    /// A new axis tilts the circle, because Orbit drops the part of the offset that lies along it.
    /// </summary>
    protected override void Run(DroneMoveAroundComponent? t) => t?.arroundV3 = RandomSource.Shared.NextDirection();
}
