using System.Numerics;
using FleetClient;
using Orv.Config;
using PB;
using XPlay;

namespace Orv;

public static class ReplayUnitManagerComponentSystem
{
    /// <summary>Replays store the movement per 1/60 s. A logic step has two such frames.</summary>
    private const int FramesPerStep = 2;

    /// <summary>Duration of a recorded movement in frames.</summary>
    private const int FramesPerMove = 10;

    /// <summary>Creates a drone, unless it already exists or its device is unknown.</summary>
    public static void CreateDrone(this ReplayUnitManagerComponent self, FightDrone drone)
    {
        if (!self.Drones.ContainsKey(drone.@base?.entityId ?? 0)
            && DeviceTypeWeaponCategory.Instance?.Get(drone.@base?.defineId ?? 0) is { } weaponRow)
        {
            Add(self, self.Drones, drone.@base, weaponRow, EntityType.Orv_Drone, drone);
        }
    }

    /// <summary>Creates a satellite if its device is a weapon.</summary>
    public static void CreateSatellite(this ReplayUnitManagerComponent self, FightSatellite satellite)
    {
        if (DeviceCategory.Instance?.Get(satellite.deviceId) is { mainType: (int)EDeviceMainType.Weapon }
            && DeviceTypeWeaponCategory.Instance?.Get(satellite.deviceId) is { } weaponRow)
        {
            Add(self, self.Satellites, satellite.@base, weaponRow, EntityType.Orv_Satellite, satellite);
        }
    }

    /// <summary>Applies a recorded movement. Missing values stay unchanged.</summary>
    public static void SyncUnit(this ReplayUnitManagerComponent self, MoveData move)
    {
        if (self.Drones.GetValueOrDefault(move.entityId) is { } drone)
        {
            drone.ApplyMove(move);
        }

        if (self.Satellites.GetValueOrDefault(move.entityId) is { } satellite)
        {
            satellite.ApplyMove(move);
        }
    }

    public static void RemoveUnit(this ReplayUnitManagerComponent self, long id)
    {
        if (self.Drones.Remove(id) | self.Satellites.Remove(id))
        {
            ReplayUnits.RemoveUnit(id);
        }
    }

    public static void Clear(this ReplayUnitManagerComponent self)
    {
        self.Drones.Clear();
        self.Satellites.Clear();
    }

    /// <summary>Moves the drones. Called once per logic step.</summary>
    internal static void MoveDrones(this ReplayUnitManagerComponent self)
    {
        foreach (var drone in self.Drones.Values)
        {
            if (drone.ReplayDeltaPos != Vector3.Zero)
            {
                drone.Position += drone.ReplayDeltaPos * FramesPerStep;
            }
        }
    }

    /// <summary>Sets a recorded position and the movement that follows.</summary>
    internal static void ApplyMove(this Unit unit, MoveData move)
    {
        if (move.dir is not null)
        {
            unit.Forward = PositionHelper.ToVector3(move.dir);
        }

        if (move.from is not null)
        {
            unit.Position = PositionHelper.ToVector3(move.from);
        }

        if (move.to is not null)
        {
            unit.ReplayDeltaPos = (PositionHelper.ToVector3(move.to) - unit.position) / FramesPerMove;
        }
    }

    private static void Add(
        Entity self, Dictionary<long, Unit> units, FightObject? fightObject, DeviceTypeWeapon weaponRow, EntityType type,
        object recordedData)
    {
        if (ReplayUnits.Create(self, fightObject, weaponRow.droneId, type, recordedData) is { } unit)
        {
            unit.Position = PositionHelper.ToVector3(fightObject?.pos);
            units[unit.Id] = unit;
        }
    }
}
