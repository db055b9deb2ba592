/*
 * Turns a newly met unit into one AT_CreateEntity action in the log's current frame.
 * FlightRecorder calls Write when it adds a flight, before it records any movement for that
 * flight. Write picks the message by entity type, and each message builder gets its common part
 * from CreateFightObject. The class keeps no state, so a second call for the same flight would log
 * a second creation.
 */
using Orv;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Describes newly launched units for the replay.</summary>
internal static class LaunchRecorder
{
    /// <summary>Factor of the camp in messages, which combine camp and player type in one number.</summary>
    private const int CampCode = 100;

    public static void Write(ReplayLogWriter log, RecordedFlight flight)
    {
        var unit = flight.Unit;
        // Any type other than drone or satellite becomes a projectile. The message is serialized
        // here because CreateEntityData carries it as bytes next to its type; log.Add then
        // serializes that wrapper again.
        var (type, data) = unit.EntityType switch
        {
            EntityType.Orv_Drone => (CreateEntityType.CET_Drone, ProtobufNetUtil.Serialize(CreateFightDrone(unit))),
            EntityType.Orv_Satellite =>
                (CreateEntityType.CET_Satellite, ProtobufNetUtil.Serialize(CreateFightSatellite(unit))),
            _ => (CreateEntityType.CET_Bullet, ProtobufNetUtil.Serialize(CreateFightBullet(unit, flight.Number))),
        };
        log.Add(LogActionType.AT_CreateEntity, new CreateEntityData { type = type, data = { data } });
    }

    /// <summary>Describes a projectile with its emitter, because a skill may have several emitters.</summary>
    private static FightBullet CreateFightBullet(Unit unit, int replayId)
    {
        var bullet = unit.GetComponent<BulletComponent>();
        var mouth = bullet?.MouthData;
        // A projectile takes the flight's number, so that later moves and hits refer to the same
        // id. Missing emitter, mouth or target data becomes 0. bulletIndex is the position in the
        // mouth's list; IndexOf gives -1 for data that isn't in it, which Math.Max turns into 0.
        return new FightBullet
        {
            @base = CreateFightObject(
                unit, replayId, unit.Owner?.GetComponent<EmitterMouthComponent>()?.CreateEmitter.skillId ?? 0),
            targetId = (int)(unit.TargetUnit?.Id ?? 0),
            isRelay = true,
            emitterId = unit.GetOwnerEmitter()?.GetComponent<EmitterComponent>()?.EmitterData?.id ?? 0,
            mouthIndex = mouth?.id ?? 0,
            bulletIndex = bullet?.BulletData is { } data ? Math.Max(0, mouth?.bullets.IndexOf(data) ?? 0) : 0,
        };
    }

    private static FightDrone CreateFightDrone(Unit unit)
    {
        var fightDrone = unit.GetComponent<DroneComponent>()?.fightDrone;
        return new FightDrone
        {
            @base = CreateFightObject(unit, (int)unit.Id, fightDrone?.@base?.defineId ?? 0),
            deviceId = fightDrone?.deviceId ?? 0,
            autoAttack = fightDrone?.autoAttack ?? 0,
        };
    }

    private static FightSatellite CreateFightSatellite(Unit unit) => new()
    {
        @base = CreateFightObject(unit, (int)unit.Id, 0),
        deviceId = unit.GetComponent<SatelliteComponent>()?.FightSatellite?.deviceId ?? 0,
    };

    /// <summary>
    /// Camp 2, for example, is written as 200, which leaves the player type at 0. A unit without an
    /// attacker gets owner 0.
    /// </summary>
    private static FightObject CreateFightObject(Unit unit, int replayId, int defineId) => new()
    {
        entityId = replayId,
        defineId = defineId,
        ownerId = unit.Attacker?.Id ?? 0,
        campId = unit.CampId * CampCode,
        pos = PositionHelper.ToXYZPos(unit.position),
        direction = ReplayLogWriter.ToDirection(unit.Forward),
        visible = true,
    };
}
