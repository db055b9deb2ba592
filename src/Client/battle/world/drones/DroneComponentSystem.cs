using FleetClient;
using FleetEngine;
using Orv.EventType;
using PB;

namespace Orv;

public static class DroneComponentSystem
{
    public static void Init(this DroneComponent self, FightDrone fightDrone, Config.Drone droneConfig) =>
        (self.fightDrone, self.droneConfig) = (fightDrone, droneConfig);

    public static DroneStateEnum GetDroneState(this DroneComponent self) => self.droneState;

    /// <summary>Changes the state, shows or hides the drone accordingly and updates its entity in the scene.</summary>
    public static void SetDroneState(this DroneComponent self, DroneStateEnum state)
    {
        if (self.droneState == state || self.Unit is not { } unit)
        {
            return;
        }

        self.droneState = state;
        if (state is DroneStateEnum.None or DroneStateEnum.Dead or DroneStateEnum.Alive)
        {
            var isLaunched = state == DroneStateEnum.Alive;
            (unit.isActive, unit.IsDead) = (isLaunched, !isLaunched);
            Game.EventSystem.Publish(new GameObjectSetActive { Unit = unit, IsActive = isLaunched });
        }

        DroneHelper.SyncDroneState(unit);
    }

    /// <summary>
    /// Launches the drone in a random direction from its ship, or from the position where another drone split.
    /// </summary>
    public static void FlyAway(this DroneComponent self)
    {
        if (self.Unit is { } unit && self.OwnerSP is { } owner)
        {
            unit.Forward = RandomSource.Shared.NextDirection();
            unit.Position = self.fightDrone.isDivide ? PositionHelper.ToVector3(self.fightDrone.dividePos) : owner.Position;
            self.SetDroneState(DroneStateEnum.Alive);
        }
    }

    /// <summary>Plays the launch sound at the ship, and the flight sound at the drone as long as it is shown.</summary>
    public static void PlayAudio(this DroneComponent self, Transform? transform)
    {
        if (transform is not null && self.OwnerSP?.RootTran is { } shipTransform)
        {
            AudioManager.Instance.PlayAudio(self.droneConfig.droneLaunchSound, isLoop: false, shipTransform);
            AudioManager.Instance.PlayAudio(self.droneConfig.droneFlightSound, isLoop: true, transform);
        }
    }
}
