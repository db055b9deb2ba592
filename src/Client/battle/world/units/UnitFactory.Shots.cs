using FleetClient;
using Orv.EventType;
using PB;

namespace Orv;

// Creates emitters, mouths and bullets. These are pooled, as there are many and most are short-lived.
public static partial class UnitFactory
{
    private const int Zone = 1;

    /// <summary>Creates an emitter with its mouths, which start to fire at once.</summary>
    public static Unit CreateEmitter(Scene scene, in CreateEmitter order)
    {
        var unit = CreateShotUnit(scene, IdGenerater.Instance.GenerateUnitId(Zone), EntityType.Orv_Emitter, order.owner);
        unit.AddComponent<EmitterComponent>(isFromPool: true).Init(order);
        return unit;
    }

    /// <summary>
    /// Creates a mouth of an emitter. If its data contains no pauses, all bullets have been fired when the method returns.
    /// </summary>
    public static Unit CreateMouth(Unit emitter, EmitterMouthData data)
    {
        var id = IdGenerater.Instance.GenerateUnitId(Zone);
        var unit = CreateShotUnit(emitter.DomainScene()!, id, EntityType.Orv_EmitterMouth, emitter);
        unit.AddComponent<EmitterMouthComponent>(isFromPool: true).Init(data, emitter).Coroutine();
        return unit;
    }

    /// <param name="fightBullet">Bullet data from the judge. Null where there is no judge.</param>
    public static Unit CreateBullet(Unit mouth, long id, BulletData bulletData, FightBullet? fightBullet)
    {
        var unit = CreateShotUnit(mouth.DomainScene()!, id, EntityType.Orv_Bullet, mouth);
        if (fightBullet is not null)
        {
            unit.campId = GetCampId(fightBullet.@base);
            unit.AddComponent<AttributeComponent>(isFromPool: true).InitAttributes(fightBullet);
        }

        unit.AddComponent<BulletComponent>(isFromPool: true).Init(bulletData, mouth);
        unit.DomainScene()?.GetComponent<BulletManagerComponent>()?.AddBullet(unit);
        PublishCreated(unit, isSkillTest: false, isActive: true);
        return unit;
    }

    private static Unit CreateShotUnit(Scene scene, long id, EntityType type, Unit owner)
    {
        var unit = Register(scene, id, 0, type, isFromPool: true, GetDuplicateIdMessage);
        unit.AddComponent<CollisionComponent>(isFromPool: true);
        SetUnitPos(unit, owner);
        return unit;
    }

    private static void AddReplayBulletComponents(Unit unit, FightBullet? fightBullet)
    {
        if (fightBullet?.@base is { } fightObject)
        {
            unit.campId = GetCampId(fightObject);
            unit.Position = PositionHelper.ToVector3(fightObject.pos);
            unit.Forward = PositionHelper.ToVector3(fightObject.direction);
        }

        var bullet = unit.AddComponent<ReplayBulletComponent>();
        if (fightBullet is not null)
        {
            bullet.InitData(fightBullet);
        }
    }
}
