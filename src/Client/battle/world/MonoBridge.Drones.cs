using PB;

namespace Orv;

public sealed partial class MonoBridge
{
    public void CreateDrone(FightDrone fightDrone) =>
        World?.GetComponent<DroneManagerComponent>()?.CreateDrone(fightDrone).Coroutine();

    /// <summary>Launches a drone after the judge has approved it.</summary>
    public void DroneFlyAwayCB(int droneId) => DroneHelper.FlyAwayCB(droneId);

    /// <param name="isDestroy">True to remove a drone without hit points permanently.</param>
    public void SetDroneCurHp(int droneId, int curHp, bool isDestroy) =>
        DroneHelper.SetDroneCurHp(droneId, curHp, isDestroy);

    /// <summary>Remaining lifetime in milliseconds.</summary>
    public long GetDroneRemainLifeTime(int droneId) => DroneHelper.GetDroneRemainLifeTime(droneId);

    public void DestroyDrone(int droneId) => DroneHelper.DestroyDrone(droneId);

    /// <summary>Resets all drones when a device preview restarts. Removes those that can't be launched again.</summary>
    public void ResetDroneForDeviceShow()
    {
        foreach (var unit in World?.GetComponent<UnitComponent>()?.AllUnits.ToArray() ?? [])
        {
            if (unit.GetComponent<DroneComponent>() is not null)
            {
                DroneHelper.ResetDroneForDeviceShow(unit);
            }
        }
    }
}
