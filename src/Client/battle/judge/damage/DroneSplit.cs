/*
 * Appends one newly created drone per configured split to a hit's reply, unless the drone hit was
 * itself made by a split.
 */
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>Some drones release further drones whenever they are hit. Those can't split again.</summary>
internal static class DroneSplit
{
    public static void AddSplitDrones(Drone drone, List<FightDrone> splitDrones)
    {
        var droneData = drone.m_droneRData;
        // The list pattern needs a drone id and a count, so a missing or shorter row adds nothing.
        if (droneData.m_fightDrone is not { isDivide: false, @base: { } fightObject }
            || DroneCategory.Instance?.Get(
                droneData.droneTData?.m_droneId ?? 0)?.destroySplit is not [var droneId, var count, ..])
        {
            return;
        }

        for (var i = 0; i < count; i++)
        {
            splitDrones.Add(LaunchedDeviceFactory.CreateDrone(
                fightObject.defineId, drone.m_parentEI, droneId, drone.GetDroneNormalDevice()));
        }
    }
}
