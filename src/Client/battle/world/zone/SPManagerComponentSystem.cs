/*
 * Indexes the ships and drones of the battle message and turns single entries into units on
 * request. Awake must run before CreateUnit, because ids that aren't in the dictionaries are
 * ignored without a log entry. CreateUnit starts the coroutine without waiting for it, so a
 * drone's unit may not exist yet when the call returns.
 */
using System.Numerics;
using PB;

namespace Orv;

public static class SPManagerComponentSystem
{
    /// <summary>Initial position, high above the battlefield, until the scene sets the real one.</summary>
    private static readonly Vector3 initialPosition = new(0, 500, 0);

    public static void Awake(this SPManagerComponent self)
    {
        // The message must already be stored in BattleRDataComponent at this point. If it is
        // missing, the loop runs over an empty list and both dictionaries stay empty.
        foreach (var ship in self.DomainScene()?.GetComponent<BattleRDataComponent>()?.s2cFightEnter?.ship ?? [])
        {
            // Entries without base data get id 0. Several of them overwrite each other, so only
            // the last one is kept.
            var shipId = ship.@base?.entityId ?? 0;
            self.shipDatas[shipId] = ship;
            foreach (var drone in ship.drone)
            {
                self.droneDatas[drone.@base?.entityId ?? 0] = (shipId, drone);
            }
        }
    }

    /// <summary>
    /// Creates the battle-world unit of a ship or drone. Ships are created at once. Errors are only logged.
    /// </summary>
    public static void CreateUnit(this SPManagerComponent self, int entityId, EntityType type) =>
        self.Create(entityId, type).Coroutine();

    private static async OrvTask Create(this SPManagerComponent self, int entityId, EntityType type)
    {
        if (type == EntityType.Orv_Spaceship)
        {
            // Nothing is awaited on this path, so the ship exists when CreateUnit returns.
            self.CreateShip(entityId);
        }
        else if (type == EntityType.Orv_Drone)
        {
            await self.CreateDrone(entityId);
        }
        else
        {
            Log.Error($"创建单位异常，entity id:{entityId}, type: {type}");
        }
    }

    private static void CreateShip(this SPManagerComponent self, int entityId)
    {
        if (self.shipDatas.TryGetValue(entityId, out var ship))
        {
            var unit = UnitFactory.Create(self.DomainScene()!, ToInfo(ship.@base!), ship);
            // The attributes come from the same message entry as the unit, and are set before the
            // drone component is added.
            unit.AddComponent<AttributeComponent>().InitAttributes(ship);
            unit.AddComponent<SPDroneComponent>();
            unit.Position = initialPosition;
        }
    }

    private static async OrvTask CreateDrone(this SPManagerComponent self, int entityId)
    {
        if (self.droneDatas.TryGetValue(entityId, out var droneData))
        {
            if (self.DomainScene()!.GetComponent<UnitComponent>()?.Get(droneData.OwnerId) is null)
            {
                // Only logged: the drone is still created without its owner. Creating the ship
                // first avoids this message.
                Log.Error($"无人机的拥有者{droneData.OwnerId}为空，无人机Id：{entityId}");
            }

            var unit = await UnitFactory.CreateAsync(
                self.DomainScene()!, ToInfo(droneData.Drone.@base!), EntityType.Orv_Drone, droneData.Drone);
            // Drones start inactive and need a later call such as SetUnitActive to appear.
            unit.isActive = false;
        }
    }

    internal static UnitInfo ToInfo(FightObject fightObject) =>
        new() { UnitId = fightObject.entityId, ConfigId = fightObject.defineId };
}
