/*
 * Builds ships, elements, drones and satellites from their table row, model file and optional
 * fight data. Each method adds the components of its kind and then calls AddHull, which creates
 * the colliders and sets the check radius and sight range. The unit must already have its
 * CollisionComponent, as the colliders are added to it. ReloadHull repeats only the
 * model-dependent part for an existing ship.
 */
using System.Numerics;
using Orv.Config;
using PB;
using XPlay;

namespace Orv;

// Creates units that have a hull and a model file.
public static partial class UnitFactory
{
    /// <summary>Default for ships without a model file. They have no guns but can be hit, so that they can lose.</summary>
    private static readonly RoleData defaultModelData = new()
    {
        shapes = [new CollisionData { size = new Vector3(12, 8, 40) }],
        shields =
        [
            new CollisionData { isSphere = true, size = new Vector3(24) },
            new CollisionData { size = new Vector3(24, 18, 48) },
        ],
    };

    /// <summary>Reloads a ship's colliders and firing points from its model file.</summary>
    public static void ReloadHull(Unit ship)
    {
        var modelData = GetShipModelData(ship);
        if (ship.GetComponent<SpaceShipComponent>() is { } shipComponent)
        {
            // Init appends the firing points, so without this each reload would duplicate them.
            shipComponent.MouthInfos.Clear();
            shipComponent.Init(modelData);
        }

        var collision = ship.GetComponent<CollisionComponent>()!;
        // Recycles the hull parts only; the shield's collider stays as it is. The list must be
        // emptied afterwards, because AddShapes appends to it.
        collision.CollisionShapes.ForEach(static shape => MonoPool.Instance.Recycle(shape));
        collision.CollisionShapes.Clear();
        AddShapes(ship, modelData).CheckRadius = GetRadius(modelData);
    }

    private static RoleData GetShipModelData(Unit unit)
    {
        var modelData = XPlayUtility.GetRoleData((unit.TableConfig as Config.Spaceship)?.modelRN);
        // A model without shapes is replaced as a whole, including its firing points and shields.
        // The default gives a check radius of 24: the sphere's 24 against half the box, 12, 9 and
        // 24. The object is shared by all such ships, so don't modify it.
        return modelData.shapes.Count > 0 ? modelData : defaultModelData;
    }

    private static void AddShipComponents(Unit unit, FightShip? fightShip)
    {
        unit.AddComponent<SkillComponent>();
        var modelData = GetShipModelData(unit);
        var shipComponent = unit.AddComponent<SpaceShipComponent>();
        shipComponent.Init(modelData);
        // Without fight data the ship still gets its hull and firing points, but its campId is
        // left unchanged.
        if (fightShip is not null)
        {
            shipComponent.FightShip = fightShip;
            unit.campId = GetCampId(fightShip.@base);
        }

        AddHull(unit, modelData, DefaultSightRange);
    }

    private static void AddElementComponents(Unit unit)
    {
        unit.AddComponent<SkillComponent>();
        unit.AddComponent<ElementComponent>();
        AddHull(unit, XPlayUtility.GetRoleData((unit.TableConfig as BattleElement)?.skillRN), DefaultSightRange);
    }

    /// <returns>True if the drone is launched at once.</returns>
    private static bool AddDroneComponents(Unit unit, FightDrone? fightDrone)
    {
        unit.AddComponent<SkillComponent>();
        var droneRow = unit.TableConfig as Drone;
        var isActive = false;
        if (fightDrone is not null)
        {
            unit.AddComponent<AttributeComponent>(isFromPool: true).InitAttributes(fightDrone);
            unit.campId = GetCampId(fightDrone.@base);
            // Stays false if the table row is missing; then the drone has no mover, weapon or
            // launch cycle either.
            isActive = droneRow is not null && AddDroneBehaviour(unit, fightDrone, droneRow);
        }

        AddHull(unit, XPlayUtility.GetRoleData(droneRow?.modelRN), DefaultSightRange);
        // Sets the field directly, after the hull is added, so an inactive drone has colliders
        // too. They don't move until it is launched.
        return unit.isActive = isActive;
    }

    /// <summary>Creates a satellite. Its sight range is at least its weapon range.</summary>
    private static void AddSatelliteComponents(Unit unit, FightSatellite? fightSatellite, object? summonData)
    {
        unit.AddComponent<SkillComponent>();
        var satellite = unit.AddComponent<SatelliteComponent>();
        if (fightSatellite is not null)
        {
            unit.campId = GetCampId(fightSatellite.@base);
            unit.AddComponent<AttributeComponent>(isFromPool: true).InitAttributes(fightSatellite);
            satellite.Init(fightSatellite, summonData);
        }

        var modelData = XPlayUtility.GetRoleData((unit.TableConfig as Drone)?.modelRN);
        // GetRange is in whole units and the sight range in thousandths: a range of 300 gives
        // 300000, while 100 gives the default of 250000.
        AddHull(unit, modelData, Math.Max(DefaultSightRange, satellite.GetRange() * ThousandthsPerUnit));
    }
}
