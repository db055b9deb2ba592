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

    /// <summary>Shows, hides and wakes the drone as the state wants, and tells the scene.</summary>
    public static void SetDroneState(this DroneComponent self, DroneStateEnum state)
    {
        if (self.droneState == state || self.Unit is not { } unit)
        {
            return;
        }

        self.droneState = state;
        if (state is DroneStateEnum.None or DroneStateEnum.Dead or DroneStateEnum.Alive)
        {
            var isOut = state == DroneStateEnum.Alive;
            (unit.isActive, unit.IsDead) = (isOut, !isOut);
            Game.EventSystem.Publish(new GameObjectSetActive { Unit = unit, IsActive = isOut });
        }

        DroneHelper.SyncDroneState(unit);
    }

    /// <summary>Leaves its ship, or the place where another drone broke up, in any direction.</summary>
    public static void FlyAway(this DroneComponent self)
    {
        if (self.Unit is { } unit && self.OwnerSP is { } owner)
        {
            unit.Forward = RandomSource.Shared.UnitVector();
            unit.Position = self.fightDrone.isDivide ? PositionHelper.ToVector3(self.fightDrone.dividePos) : owner.Position;
            self.SetDroneState(DroneStateEnum.Alive);
        }
    }

    /// <summary>It sounds as it leaves its ship, and as long as it is shown.</summary>
    public static void PlayAudio(this DroneComponent self, Transform? transform)
    {
        if (transform is not null && self.OwnerSP?.RootTran is { } from)
        {
            AudioManager.Instance.PlayAudio(self.droneConfig.droneLaunchSound, isLoop: false, from);
            AudioManager.Instance.PlayAudio(self.droneConfig.droneFlightSound, isLoop: true, transform);
        }
    }
}
