/*
 * Builds battle units in a fixed order: register the unit by id in the scene's UnitComponent,
 * attach the components that its entity type needs, then publish AfterUnitCreate. Create and
 * CreateAsync go through Begin, which adds collision and numeric components, while
 * CreateReplayUnit calls Register directly and gets neither. The event comes last so that its
 * handlers find a finished unit. If registration fails, the exception is logged and rethrown, so
 * no component is added and no event is published.
 */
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
        AddShipComponents(unit, ship);
        PublishCreated(unit, isSkillTest, isActive: true);
        return unit;
    }

    /// <summary>Creates any unit except emitters, mouths and bullets.</summary>
    public static async OrvTask<Unit> CreateAsync(
        Scene scene, UnitInfo unitInfo, EntityType entityType, object? fightData = null, object? summonData = null,
        bool isSkillTest = false)
    {
        // Runs before the type is examined, so a type without a case below still yields a
        // registered unit with collision and numeric components, which is published as active.
        var unit = Begin(scene, unitInfo, entityType, GetDuplicateIdMessage);
        var isActive = true;
        switch (entityType)
        {
            case EntityType.Orv_None:
                unit.AddComponent<SkillComponent>();
                AddShapes(unit, XPlayUtility.GetRoleData(unit.Config?.resName));
                break;
            case EntityType.Orv_Spaceship:
                // The casts with "as" turn fight data of another type into null, so it counts as
                // missing data instead of throwing.
                AddShipComponents(unit, fightData as FightShip);
                break;
            case EntityType.Orv_Aerolite:
                AddElementComponents(unit);
                break;
            case EntityType.Orv_Drone:
                // Drones are the one case that can change isActive; the event passes the result on
                // to its handlers.
                isActive = AddDroneComponents(unit, fightData as FightDrone);
                break;
            case EntityType.Orv_Satellite:
                AddSatelliteComponents(unit, fightData as FightSatellite, summonData);
                break;
        }

        PublishCreated(unit, isSkillTest, isActive);
        // Nothing above awaits, so the unit is already complete and published when the caller
        // receives the task.
        await OrvTask.CompletedTask;
        return unit;
    }

    /// <summary>Creates a unit that a replay moves directly. It has no collisions and no behaviour.</summary>
    public static Unit CreateReplayUnit(Scene scene, UnitInfo unitInfo, EntityType entityType, object? fightData)
    {
        var unit = Register(scene, unitInfo.UnitId, unitInfo.ConfigId, entityType, false, static (id, _, error) =>
            $"创建角色异常，检查是否重复实体id：{id}，{error}");
        if (entityType == EntityType.Orv_Bullet)
        {
            // This also sets side, position and direction from the bullet data; the other types
            // get only their side here.
            AddReplayBulletComponents(unit, fightData as FightBullet);
        }
        else
        {
            // At most one of the casts succeeds. Without matching data the side is 0. Integer
            // division drops the last two digits of the server's number, so 203 gives side 2.
            unit.campId = GetCampId((fightData as FightDrone)?.@base ?? (fightData as FightSatellite)?.@base);
        }

        Game.EventSystem.Publish(new AfterUnitCreate { unit = unit, isActive = true });
        return unit;
    }

    /// <summary>Moves a unit to its owner's position and side.</summary>
    public static void SetUnitPos(Unit unit, Unit? owner)
    {
        // Without an owner, the unit keeps its current side and position.
        if (owner is not null)
        {
            unit.campId = owner.CampId;
            unit.Rotation = owner.rotation;
            unit.Forward = owner.Forward;
            unit.Position = owner.position;
        }
    }

    /// <summary>
    /// First stage for units that take part in a battle. The unit itself is not pooled, although
    /// its collision component is.
    /// </summary>
    private static Unit Begin(
        Scene scene, UnitInfo info, EntityType type, Func<long, EntityType, Exception, string> getErrorMessage)
    {
        var unit = Register(scene, info.UnitId, info.ConfigId, type, false, getErrorMessage);
        unit.AddComponent<CollisionComponent>(isFromPool: true);
        unit.AddComponent<NumericComponent>();
        return unit;
    }

    /// <summary>
    /// Shared by pooled shots and unpooled units. The message is passed as a function so that its
    /// text is only built on failure.
    /// </summary>
    private static Unit Register(
        Scene scene, long id, int configId, EntityType type, bool isFromPool,
        Func<long, EntityType, Exception, string> getErrorMessage)
    {
        try
        {
            var unitComponent = scene.GetComponent<UnitComponent>()!;
            var unit = unitComponent.AddChildWithId<Unit, int>(id, configId, isFromPool);
            // Reset before the unit is added to the UnitComponent, because a pooled unit may have
            // been used before.
            unit.IsDead = false;
            unitComponent.Add(unit);
            (unit.EntityType, unit.CancellationToken) = (type, unit.ReusableToken);
            return unit;
        }
        catch (Exception error)
        {
            // Any exception from the block arrives here, not only one for a duplicate id, so the
            // message includes the exception itself.
            Log.Error(getErrorMessage(id, type, error));
            throw;
        }
    }

    /// <summary>
    /// Tolerates missing battle data, so that building the message can't replace the error that it
    /// reports.
    /// </summary>
    private static string GetDuplicateIdMessage(long id, EntityType type, Exception error) =>
        $"创建{type}角色异常，检查是否重复实体id：{id}，, battle type:"
        + $"{BattleRDataManager.Instance.m_battleRData?.m_battleNetType}{error}";

    private static void PublishCreated(Unit unit, bool isSkillTest, bool isActive) => Game.EventSystem.Publish(
        new AfterUnitCreate { unit = unit, isSkillTest = isSkillTest, isActive = isActive });

    /// <summary>The server sends side and role as one number, see <see cref="BattleUtil.CampCodeStep"/>.</summary>
    private static int GetCampId(FightObject? fightObject) => (fightObject?.campId ?? 0) / 100;
}
