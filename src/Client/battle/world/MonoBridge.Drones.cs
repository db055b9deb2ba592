using PB;

namespace Orv;

public sealed partial class MonoBridge
{
    public void CreateDrone(FightDrone fightDrone) =>
        World?.GetComponent<DroneManagerComponent>()?.CreateDrone(fightDrone).Coroutine();

    /// <summary>The judge lets a drone start.</summary>
    public void DroneFlyAwayCB(int droneEI) => DroneHelper.FlyAwayCB(droneEI);

    /// <param name="isDestroy">Whether a drone that has nothing left is gone for good.</param>
    public void SetDroneCurHp(int droneEI, int curHp, bool isDestroy) =>
        DroneHelper.SetDroneCurHp(droneEI, curHp, isDestroy);

    /// <summary>Milliseconds.</summary>
    public long GetDroneRemainLifeTime(int droneEI) => DroneHelper.GetDroneRemainLifeTime(droneEI);

    public void DestroyDrone(int droneEI) => DroneHelper.DestroyDrone(droneEI);

    /// <summary>Some drones are gone afterwards.</summary>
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
