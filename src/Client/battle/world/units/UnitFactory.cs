using FleetClient;
using Orv.EventType;
using PB;

namespace Orv;

/// <summary>
/// Creates units with the components for their type. Throws if the id is already used. Missing data only leaves out the
/// components that need it.
/// </summary>
public static partial class UnitFactory
{
    /// <summary>Creates a ship.</summary>
    public static Unit Create(Scene scene, UnitInfo unitInfo, FightShip? ship, bool isSkillTest = false)
    {
        var unit = Begin(scene, unitInfo, EntityType.Orv_Spaceship, static (id, _, error) =>
            $"创建角色异常，检查是否重复实体id：{id}，{error}");
        MakeShip(unit, ship);
        Announce(unit, isSkillTest, isActive: true);
        return unit;
    }

    /// <summary>Creates any unit except emitters, mouths and bullets.</summary>
    public static async OrvTask<Unit> CreateAsync(
        Scene scene, UnitInfo unitInfo, EntityType entityType, object? param = null, object? param2 = null,
        bool isSkillTest = false)
    {
        var unit = Begin(scene, unitInfo, entityType, DescribeClash);
        var isActive = true;
        switch (entityType)
        {
            case EntityType.Orv_None:
                unit.AddComponent<SkillComponent>();
                AddShapes(unit, XPlayUtility.GetRoleData(unit.Config?.resName));
                break;
            case EntityType.Orv_Spaceship:
                MakeShip(unit, param as FightShip);
                break;
            case EntityType.Orv_Aerolite:
                MakeElement(unit);
                break;
            case EntityType.Orv_Drone:
                isActive = MakeDrone(unit, param as FightDrone);
                break;
            case EntityType.Orv_Satellite:
                MakeSatellite(unit, param as FightSatellite, param2);
                break;
        }

        Announce(unit, isSkillTest, isActive);
        await OrvTask.CompletedTask;
        return unit;
    }

    /// <summary>Creates a unit that a replay moves directly. It has no collisions and no behaviour.</summary>
    public static Unit CreateReplayUnit(Scene scene, UnitInfo unitInfo, EntityType entityType, object? param)
    {
        var unit = Register(scene, unitInfo.UnitId, unitInfo.ConfigId, entityType, false, static (id, _, error) =>
            $"创建角色异常，检查是否重复实体id：{id}，{error}");
        if (entityType == EntityType.Orv_Bullet)
        {
            MakeReplayBullet(unit, param as FightBullet);
        }
        else
        {
            unit.campId = ToCamp((param as FightDrone)?.@base ?? (param as FightSatellite)?.@base);
        }

        Game.EventSystem.Publish(new AfterUnitCreate { unit = unit, isActive = true });
        return unit;
    }

    /// <summary>Moves a unit to its owner's position and side.</summary>
    public static void SetUnitPos(Unit unit, Unit? owner)
    {
        if (owner is not null)
        {
            unit.campId = owner.CampId;
            unit.Rotation = owner.rotation;
            unit.Forward = owner.Forward;
            unit.Position = owner.position;
        }
    }

    private static Unit Begin(
        Scene scene, UnitInfo info, EntityType type, Func<long, EntityType, Exception, string> describe)
    {
        var unit = Register(scene, info.UnitId, info.ConfigId, type, false, describe);
        unit.AddComponent<CollisionComponent>(isFromPool: true);
        unit.AddComponent<NumericComponent>();
        return unit;
    }

    private static Unit Register(
        Scene scene, long id, int configId, EntityType type, bool isFromPool,
        Func<long, EntityType, Exception, string> describe)
    {
        try
        {
            var units = scene.GetComponent<UnitComponent>()!;
            var unit = units.AddChildWithId<Unit, int>(id, configId, isFromPool);
            unit.IsDead = false;
            units.Add(unit);
            (unit.EntityType, unit.CancellationToken) = (type, unit.OwnToken);
            return unit;
        }
        catch (Exception error)
        {
            Log.Error(describe(id, type, error));
            throw;
        }
    }

    private static string DescribeClash(long id, EntityType type, Exception error) =>
        $"创建{type}角色异常，检查是否重复实体id：{id}，, battle type:"
        + $"{BattleRDataManager.Instance.m_battleRData?.m_battleNetType}{error}";

    private static void Announce(Unit unit, bool isSkillTest, bool isActive) => Game.EventSystem.Publish(
        new AfterUnitCreate { unit = unit, isSkillTest = isSkillTest, isActive = isActive });

    /// <summary>The server sends side and role as one number, see <see cref="BattleUtil.CampCodeStep"/>.</summary>
    private static int ToCamp(FightObject? record) => (record?.campId ?? 0) / 100;
}
