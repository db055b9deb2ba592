/*
 * Equips new units as bullets, replayed bullets, emitters or mouths. Each method places the unit,
 * then adds the component for its kind and hands it the data. Data of another type, or null,
 * leaves the unit without that component.
 */
using FleetClient;
using PB;

namespace Orv;

// What skills bring into the world.
public static partial class UnitFactory
{
    private static void MakeBullet(Unit unit, Unit? owner, object? data, object? param, FightBullet? record)
    {
        SetUnitPos(unit, owner);
        // Without a judge's record the unit gets neither camp nor attributes from here.
        if (record is not null)
        {
            unit.campId = ToCamp(record.@base);
            unit.AddComponent<AttributeComponent>(isFromPool: true).InitAttributes(record);
        }

        if (data is BulletData bulletData)
        {
            unit.AddComponent<BulletComponent>().Init(bulletData, owner, param);
            // Registered only after Init, so the manager receives a bullet that has its data.
            unit.DomainScene()?.GetComponent<BulletManagerComponent>()?.AddBullet(unit);
        }
    }

    private static void MakeReplayBullet(Unit unit, FightBullet? record)
    {
        // A replayed bullet is placed by its record, not by an owner; without one it stays where
        // it is.
        if (record?.@base is { } place)
        {
            unit.campId = ToCamp(place);
            unit.Position = PositionHelper.ToVector3(place.pos);
            unit.Forward = PositionHelper.ToVector3(place.direction);
        }

        // Added even without a record, but then not given data.
        var bullet = unit.AddComponent<ReplayBulletComponent>();
        if (record is not null)
        {
            bullet.InitData(record);
        }
    }

    private static async OrvTask MakeEmitter(Unit unit, Unit? owner, object? data, int skillIndex, object? param)
    {
        SetUnitPos(unit, owner);
        if (data is EmitterData emitterData)
        {
            var emitter = unit.AddComponent<EmitterComponent>();
            // Set before Init is awaited, since RecycleSkillData looks for a cast's running
            // emitters by this index.
            emitter.SkillIndex = skillIndex;
            await emitter.Init(emitterData, owner, param);
        }
    }

    private static async OrvTask MakeMouth(Unit unit, Unit? owner, object? data, int skillIndex, object? param)
    {
        SetUnitPos(unit, owner);
        if (data is EmitterMouthData mouthData)
        {
            var mouth = unit.AddComponent<EmitterMouthComponent>();
            // As with emitters, the index is there before Init runs.
            mouth.SkillIndex = skillIndex;
            await mouth.Init(mouthData, owner, param);
        }
    }
}
