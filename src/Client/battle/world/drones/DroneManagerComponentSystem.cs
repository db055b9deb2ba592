using FleetClient;
using Orv.Config;
using PB;

namespace Orv;

public static class DroneManagerComponentSystem
{
    /// <summary>
    /// Creates a drone in the scene and in the battle world. The type of the drone is read from the table row of its device.
    /// </summary>
    public static async OrvTask CreateDrone(this DroneManagerComponent self, FightDrone fightDrone)
    {
        DroneManager.Instance.Add(fightDrone);
        var deviceId = fightDrone.@base?.defineId ?? 0;
        if (DeviceTypeWeaponCategory.Instance?.Get(deviceId) is not { } weaponRow)
        {
            Log.Error($"DroneManagerComponentSystem.CreateDrone : can not find data : deviceId({deviceId})");
            return;
        }

        var info = new UnitInfo { UnitId = fightDrone.@base!.entityId, ConfigId = weaponRow.droneId };
        await UnitFactory.CreateAsync(self.DomainScene()!, info, EntityType.Orv_Drone, fightDrone);
    }
}
