/*
 * Logs the creation of a unit, with its position, direction and owner at the moment of the call.
 * Write chooses a description by entity type, and the three specific methods add their own fields
 * to the common part from Describe. The serialized result goes into the log's current frame, so
 * Write has to run before NextFrame if the creation belongs to this step.
 */
using Orv;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Describes newly launched units for the replay.</summary>
internal static class Launches
{
    /// <summary>Factor of the camp in messages, which combine camp and player type in one number.</summary>
    private const int CampCode = 100;

    public static void Write(LogWriter log, Flight flight)
    {
        var unit = flight.Unit;
        // The last case takes projectiles and whatever else isn't a drone or satellite. Only it
        // passes on flight.Number; the other two use the unit's own id.
        var (type, record) = unit.EntityType switch
        {
            EntityType.Orv_Drone => (CreateEntityType.CET_Drone, ProtobufNetUtil.Serialize(DescribeDrone(unit))),
            EntityType.Orv_Satellite =>
                (CreateEntityType.CET_Satellite, ProtobufNetUtil.Serialize(DescribeSatellite(unit))),
            _ => (CreateEntityType.CET_Bullet, ProtobufNetUtil.Serialize(DescribeBullet(unit, flight.Number))),
        };
        log.Add(LogActionType.AT_CreateEntity, new CreateEntityData { type = type, data = { record } });
    }

    /// <summary>Describes a projectile with its emitter, because a skill may have several emitters.</summary>
    private static FightBullet DescribeBullet(Unit unit, int number)
    {
        var bullet = unit.GetComponent<BulletComponent>();
        var mouth = bullet?.MouthData;
        // The skill id comes from the owner's emitter mouth, but the emitter id from the owner
        // emitter. With mouth bullets [a, b], b gives bulletIndex 1; data not in the list, or no
        // mouth at all, gives 0.
        return new FightBullet
        {
            @base = Describe(unit, number, unit.Owner?.GetComponent<EmitterMouthComponent>()?.CreateEmitter.skillId ?? 0),
            targetId = (int)(unit.TargetUnit?.Id ?? 0),
            isRelay = true,
            emitterId = unit.GetOwnerEmitter()?.GetComponent<EmitterComponent>()?.EmitterData?.id ?? 0,
            mouthIndex = mouth?.id ?? 0,
            bulletIndex = bullet?.BulletData is { } data ? Math.Max(0, mouth?.bullets.IndexOf(data) ?? 0) : 0,
        };
    }

    private static FightDrone DescribeDrone(Unit unit)
    {
        // Without a drone component or its data, the definition, device and auto attack values all
        // fall back to 0.
        var record = unit.GetComponent<DroneComponent>()?.fightDrone;
        return new FightDrone
        {
            @base = Describe(unit, (int)unit.Id, record?.@base?.defineId ?? 0),
            deviceId = record?.deviceId ?? 0,
            autoAttack = record?.autoAttack ?? 0,
        };
    }

    private static FightSatellite DescribeSatellite(Unit unit) => new()
    {
        @base = Describe(unit, (int)unit.Id, 0),
        deviceId = unit.GetComponent<SatelliteComponent>()?.FightSatellite?.deviceId ?? 0,
    };

    /// <summary>
    /// Multiplying by CampCode keeps the last two digits free: camp 1 becomes 100.
    /// </summary>
    private static FightObject Describe(Unit unit, int number, int defineId) => new()
    {
        entityId = number,
        defineId = defineId,
        ownerId = unit.Attacker?.Id ?? 0,
        campId = unit.CampId * CampCode,
        pos = PositionHelper.ToXYZPos(unit.position),
        direction = LogWriter.ToDirection(unit.Forward),
        visible = true,
    };
}
