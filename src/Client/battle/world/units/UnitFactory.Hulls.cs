using System.Numerics;
using Orv.Config;
using PB;
using XPlay;

namespace Orv;

// Creates units that have a hull and a model file.
public static partial class UnitFactory
{
    /// <summary>Default for ships without a model file. They have no guns but can be hit, so that they can lose.</summary>
    private static readonly RoleData plainHull = new()
    {
        shapes = [new CollisionData { size = new Vector3(12, 8, 40) }],
        shields =
        [
            new CollisionData { isSphere = true, size = new Vector3(24) },
            new CollisionData { size = new Vector3(24, 18, 48) },
        ],
    };

    /// <summary>Reloads a ship's colliders and firing points from its model file.</summary>
    public static void RenewHull(Unit ship)
    {
        var role = GetShipRole(ship);
        if (ship.GetComponent<SpaceShipComponent>() is { } parts)
        {
            parts.MouthInfos.Clear();
            parts.Init(role);
        }

        var collision = ship.GetComponent<CollisionComponent>()!;
        collision.CollisionShapes.ForEach(static shape => MonoPool.Instance.Recycle(shape));
        collision.CollisionShapes.Clear();
        AddShapes(ship, role).CheckRadius = GetRadius(role);
    }

    private static RoleData GetShipRole(Unit unit)
    {
        var role = XPlayUtility.GetRoleData((unit.TableConfig as Config.Spaceship)?.modelRN);
        return role.shapes.Count > 0 ? role : plainHull;
    }

    private static void MakeShip(Unit unit, FightShip? record)
    {
        unit.AddComponent<SkillComponent>();
        var role = GetShipRole(unit);
        var ship = unit.AddComponent<SpaceShipComponent>();
        ship.Init(role);
        if (record is not null)
        {
            ship.FightShip = record;
            unit.campId = ToCamp(record.@base);
        }

        AddHull(unit, role, Sight);
    }

    private static void MakeElement(Unit unit)
    {
        unit.AddComponent<SkillComponent>();
        unit.AddComponent<ElementComponent>();
        AddHull(unit, XPlayUtility.GetRoleData((unit.TableConfig as BattleElement)?.skillRN), Sight);
    }

    /// <returns>True if the drone is launched at once.</returns>
    private static bool MakeDrone(Unit unit, FightDrone? record)
    {
        unit.AddComponent<SkillComponent>();
        var row = unit.TableConfig as Drone;
        var isActive = false;
        if (record is not null)
        {
            unit.AddComponent<AttributeComponent>(isFromPool: true).InitAttributes(record);
            unit.campId = ToCamp(record.@base);
            isActive = row is not null && AddDroneParts(unit, record, row);
        }

        AddHull(unit, XPlayUtility.GetRoleData(row?.modelRN), Sight);
        return unit.isActive = isActive;
    }

    /// <summary>Creates a satellite. Its sight range is at least its weapon range.</summary>
    private static void MakeSatellite(Unit unit, FightSatellite? record, object? summonData)
    {
        unit.AddComponent<SkillComponent>();
        var satellite = unit.AddComponent<SatelliteComponent>();
        if (record is not null)
        {
            unit.campId = ToCamp(record.@base);
            unit.AddComponent<AttributeComponent>(isFromPool: true).InitAttributes(record);
            satellite.Init(record, summonData);
        }

        var role = XPlayUtility.GetRoleData((unit.TableConfig as Drone)?.modelRN);
        AddHull(unit, role, Math.Max(Sight, satellite.GetRange() * Thousandths));
    }
}
