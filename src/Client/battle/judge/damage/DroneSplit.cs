using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>Some drones release further drones whenever they are hit. Those can't split again.</summary>
internal static class DroneSplit
{
    public static void Add(Drone drone, List<FightDrone> parts)
    {
        var record = drone.m_droneRData;
        if (record.m_fightDrone is not { isDivide: false, @base: { } thing }
            || DroneCategory.Instance?.Get(record.droneTData?.m_droneId ?? 0)?.destroySplit is not [var droneId, var count, ..])
        {
            return;
        }

        for (var i = 0; i < count; i++)
        {
            parts.Add(LaunchedDevices.CreateDrone(
                thing.defineId, drone.m_parentEI, droneId, drone.GetDroneNormalDevice()));
        }
    }
}
