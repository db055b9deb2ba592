using Orv;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Records the paths of all projectiles, drones and satellites, and the targets of beams.</summary>
internal sealed class FlightRecorder(ReplayLogWriter log)
{
    /// <summary>First id for units recorded here, far above the ids in a battle.</summary>
    private const int FirstRecorderId = 1_000_000_000;

    private readonly Dictionary<long, RecordedFlight> flights = [];
    private readonly LaserSyncData beams = new();
    private int recorderIdCount;

    public void Update()
    {
        foreach (var unit in Orv.Game.BattleScene?.GetComponent<UnitComponent>()?.AllUnits ?? [])
        {
            if (unit.IsActive && !HasEndedEarly(unit)
                && unit.EntityType is EntityType.Orv_Bullet or EntityType.Orv_Drone or EntityType.Orv_Satellite)
            {
                Update(GetOrAddFlight(unit));
            }
        }

        EndMissingFlights();
        if (beams.laserInfo.Count > 0)
        {
            log.Add(LogActionType.AT_LaserSync, beams);
            beams.laserInfo.Clear();
        }
    }

    /// <summary>
    /// Records the exact position of a shot that hits, and returns its id in the record. Returns 0 for torpedoes: replays
    /// show their explosion when they are removed, and would repeat it for each target.
    /// </summary>
    public int RecordHitPosition(long id)
    {
        if (Orv.Game.BattleScene?.GetComponent<UnitComponent>()?.Get(id) is not { EntityType: EntityType.Orv_Bullet } unit)
        {
            return (int)id;
        }

        var flight = GetOrAddFlight(unit);
        if (!IsBeam(unit))
        {
            flight.RecordPosition(log.Frame);
        }

        return unit.GetComponent<BulletComponent>()?.SkillType is ESkillType.Torpedo or ESkillType.EmptyTorpedo
            ? 0 : flight.Number;
    }

    public int GetReplayId(Unit unit) => GetOrAddFlight(unit).Number;

    /// <summary>Finishes all paths at the end of the battle.</summary>
    public void FinishFlights()
    {
        foreach (var flight in flights.Values)
        {
            flight.EndSegment();
        }
    }

    private static bool IsBeam(Unit unit) => unit.GetComponent<BulletComponent>()?.IsLaserType() == true;

    /// <summary>
    /// True if a beam ends before its time. Such a beam is removed at once. Others stay until they have faded, because
    /// replays know when that starts.
    /// </summary>
    private static bool HasEndedEarly(Unit unit) =>
        unit.GetComponent<BulletComponent>() is { IsFadingOut: true, DestroyType: not EBulletDestroyType.TimeOut };

    private void Update(RecordedFlight flight)
    {
        flight.LastFrame = log.Frame.index;
        if (!IsBeam(flight.Unit))
        {
            flight.Update(log.Frame);
            return;
        }

        flight.RecordPosition(log.Frame);
        beams.laserInfo.Add(CreateLaserInfo(flight));
    }

    private static LaserSyncInfo CreateLaserInfo(RecordedFlight flight)
    {
        var beam = new LaserSyncInfo
        {
            bulletId = flight.Number,
            attackerId = (int)(flight.Unit.Attacker?.Id ?? 0),
            mouthPos = PositionHelper.ToXYZPos(flight.Unit.Owner?.position ?? flight.Unit.position),
        };
        foreach (var contact in flight.Unit.GetComponent<BulletComponent>()!.laserHitUnitsList)
        {
            if (contact is { isActive: true, hurt: { } target })
            {
                beam.targetId.Add((int)target.Id);
            }
        }

        return beam;
    }

    private RecordedFlight GetOrAddFlight(Unit unit)
    {
        if (!flights.TryGetValue(unit.Id, out var flight))
        {
            var replayId = unit.Id < FirstRecorderId ? (int)unit.Id : FirstRecorderId + ++recorderIdCount;
            flights[unit.Id] = flight = new RecordedFlight(unit, replayId) { LastFrame = log.Frame.index };
            LaunchRecorder.Write(log, flight);
        }

        return flight;
    }

    private void EndMissingFlights()
    {
        DestroyEntityData? destroyed = null;
        foreach (var (id, flight) in flights)
        {
            if (flight.LastFrame != log.Frame.index)
            {
                flight.EndSegment();
                flights.Remove(id);
                (destroyed ??= new DestroyEntityData()).entityId.Add(flight.Number);
            }
        }

        if (destroyed is not null)
        {
            log.Add(LogActionType.AT_DestroyEntity, destroyed);
        }
    }
}
