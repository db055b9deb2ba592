/*
 * Equips a drone with components chosen by its combat type and fight data. The combat type selects
 * the mover, and together with the auto-attack setting it selects the component for the launch
 * cycle. That second choice also decides the result, which the caller stores as the unit's active
 * state.
 */
using Orv.Config;
using PB;

namespace Orv;

public static partial class UnitFactory
{
    /// <summary>Adds the components for movement, launch cycle and weapon of a drone.</summary>
    /// <returns>True if the drone is launched at once.</returns>
    private static bool AddDroneBehaviour(Unit unit, FightDrone fightDrone, Drone droneRow)
    {
        // The cast accepts any number; an unknown one is only noticed in the default case of
        // AddDroneMover.
        var combatType = (DroneCombatType)droneRow.combatType;
        unit.AddComponent<DroneProtoCDComponent>();
        unit.AddComponent<DroneComponent>().Init(fightDrone, droneRow);
        AddDroneMover(unit, fightDrone, droneRow, combatType);
        unit.AddComponent<DroneNormalDeviceComponent>().Init(fightDrone.device);
        var isActive = AddDroneCycle(unit, fightDrone, combatType);
        if (fightDrone.isDivide)
        {
            unit.AddComponent<DroneInvincibleComponent>();
        }

        return isActive;
    }

    private static void AddDroneMover(Unit unit, FightDrone fightDrone, Drone droneRow, DroneCombatType combatType)
    {
        switch (combatType)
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
            // Only logs: the drone gets no mover, but its weapon and launch cycle are still added.
            default:
                Log.Error($"UnitFactory.CreateAsync : can not find data : deviceId({fightDrone.deviceId}) : "
                    + $"droneId({droneRow.droneId}) : combatType({droneRow.combatType})");
                break;
        }
    }

    /// <summary>Adds the component that controls when the drone is launched and returns.</summary>
    /// <returns>True if the drone is launched at once.</returns>
    private static bool AddDroneCycle(Unit unit, FightDrone fightDrone, DroneCombatType combatType)
    {
        // Combat type takes precedence over autoAttack: a Bombing drone with autoAttack 1 gets the
        // bombing component, not the automatic one.
        if (combatType == DroneCombatType.Cooperate)
        {
            unit.AddComponent<DroneCooperateLifeTimeComponent>();
        }
        else if (combatType == DroneCombatType.Bombing)
        {
            unit.AddComponent<DroneBombingLifeTimeComponent>();
        }
        else if (fightDrone.autoAttack == 1)
        {
            unit.AddComponent<DroneAutoLifeTimeComponent>();
        }
        else
        {
            unit.AddComponent<DroneLifeTimeComponent>();
            // Reached only by drones that neither cooperate, bomb nor attack automatically, for
            // example MoveAround with autoAttack 0. The others start inactive.
            return true;
        }

        return false;
    }
}
