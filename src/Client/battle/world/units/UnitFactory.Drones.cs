using Orv.Config;
using PB;

namespace Orv;

public static partial class UnitFactory
{
    /// <summary>Adds the components for movement, launch cycle and weapon of a drone.</summary>
    /// <returns>True if the drone is launched at once.</returns>
    private static bool AddDroneParts(Unit unit, FightDrone record, Drone row)
    {
        var kind = (DroneCombatType)row.combatType;
        unit.AddComponent<DroneProtoCDComponent>();
        unit.AddComponent<DroneComponent>().Init(record, row);
        AddDroneMover(unit, record, row, kind);
        unit.AddComponent<DroneNormalDeviceComponent>().Init(record.device);
        var isActive = AddDroneCycle(unit, record, kind);
        if (record.isDivide)
        {
            unit.AddComponent<DroneInvincibleComponent>();
        }

        return isActive;
    }

    private static void AddDroneMover(Unit unit, FightDrone record, Drone row, DroneCombatType kind)
    {
        switch (kind)
        {
            case DroneCombatType.MoveAround:
                unit.AddComponent<DroneMoveAroundComponent>();
                break;
            case DroneCombatType.KeepDis:
                unit.AddComponent<DroneMoveKeepDisComponent>();
                break;
            case DroneCombatType.Cooperate:
                unit.AddComponent<DroneMoveCooperateComponent>();
                break;
            case DroneCombatType.Bombing:
                unit.AddComponent<DroneMoveBombingComponent>();
                break;
            default:
                Log.Error($"UnitFactory.CreateAsync : can not find data : deviceId({record.deviceId}) : "
                    + $"droneId({row.droneId}) : combatType({row.combatType})");
                break;
        }
    }

    /// <summary>Adds the component that controls when the drone is launched and returns.</summary>
    /// <returns>True if the drone is launched at once.</returns>
    private static bool AddDroneCycle(Unit unit, FightDrone record, DroneCombatType kind)
    {
        if (kind == DroneCombatType.Cooperate)
        {
            unit.AddComponent<DroneCooperateLifeTimeComponent>();
        }
        else if (kind == DroneCombatType.Bombing)
        {
            unit.AddComponent<DroneBombingLifeTimeComponent>();
        }
        else if (record.autoAttack == 1)
        {
            unit.AddComponent<DroneAutoLifeTimeComponent>();
        }
        else
        {
            unit.AddComponent<DroneLifeTimeComponent>();
            return true;
        }

        return false;
    }
}
