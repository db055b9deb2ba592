/*
 * Measures how steadily ships fly and how long ships of one camp stay in contact. Update is meant
 * to run once per frame: it adds the time since the previous call to each ship in normal state.
 * The first time a ship is seen, Watch attaches a ContactWatch, which calls Touch during physics
 * steps. ToString sums up everything collected so far and can be called at any time.
 */
using System.Globalization;
using System.Numerics;
using FleetEngine;

namespace FleetClient.Inspect.Battles;

/// <summary>Collects statistics about ship movement, frame by frame.</summary>
internal sealed class FlightLog
{
    /// <summary>
    /// Smallest angle, not included, between the desired directions of two successive updates that
    /// counts as a sudden change.
    /// </summary>
    private const float Jump = 90f;
    /// <summary>
    /// Share of the maximum speed below which a circling ship is slow: with a maximum of 40, below
    /// 10.
    /// </summary>
    private const float SlowShare = 0.25f;

    /// <summary>Seconds without contact after which a collision between two ships counts as ended.</summary>
    private const double Parted = 0.5;

    private readonly Dictionary<int, ShipFlight> ships = [];
    /// <summary>
    /// Keyed by both entity ids, the lower one first. Since is the start of the current contact,
    /// Last the latest report of it.
    /// </summary>
    private readonly Dictionary<(int, int), (double Since, double Last)> contacts = [];
    private double longestContact;
    private double lastTime;

    public void Update()
    {
        var (now, records) = (BattleTimeManager.Instance.CurrentTimeF, BattleRDataManager.Instance);
        var seconds = now - lastTime;
        // Stored even if no ship is counted, so that the next interval doesn't include this one
        // again.
        lastTime = now;
        foreach (var camp in (ReadOnlySpan<int>)[records.m_ownSideCampId, records.m_enemyCampId])
        {
            foreach (var ship in SPManager.Instance.GetSPs(camp) ?? [])
            {
                if (ship.IsInNormalState())
                {
                    Watch(ship, seconds);
                }
            }
        }
    }

    public override string ToString()
    {
        // Only flights over 20 s enter the maximum, because short ones distort the rate: one jump
        // in 2 s would be 30 a minute. The average includes all ships.
        var (flown, all) = (ships.Values.Where(static ship => ship.Seconds > 20).ToList(), ships.Values);
        var (seconds, circling) = (all.Sum(static ship => ship.Seconds), all.Sum(static ship => ship.Circling));
        var turns = flown.Count == 0 ? 0 : flown.Max(static ship => ship.Jumps * 60 / ship.Seconds);
        return string.Create(CultureInfo.InvariantCulture,
            $"{lastTime:0} s, {all.Count} ships; longest contact on one side {longestContact:0.0} s; sudden changes of "
            + $"course a minute {turns:0.0} at most, {all.Sum(static ship => ship.Jumps) * 60 / Math.Max(seconds, 1):0.0} on "
            + $"average; circling {circling:0} s, {all.Sum(static ship => ship.Slow) / Math.Max(circling, 1):0%} of it slow");
    }

    private void Watch(Spaceship ship, double seconds)
    {
        if (!ships.TryGetValue(ship.EntityId, out var flight))
        {
            ships.Add(ship.EntityId, flight = new ShipFlight());
            // Attached only when the ship gets its entry, so each contact isn't reported twice by
            // the same ship.
            ship.RootGO!.AddComponent<ContactWatch>().Touched = other => Touch(ship, other);
        }

        var course = ship.GetDesiredDirection();
        flight.Seconds += seconds;
        // The pattern also matches null, so losing the target counts as a change and restarts the
        // waiting time.
        if (ship.GetTargetSP()?.EntityId is var target && target != flight.Target)
        {
            (flight.Target, flight.Since) = (target, flight.Seconds);
        }

        // Must run before Course is overwritten. If the target changes at flight time 12, jumps
        // count again only after 13; the first second of a flight is left out in the same way.
        flight.Jumps += flight.Seconds > flight.Since + 1 && Maths.Angle(course, flight.Course) > Jump ? 1 : 0;
        flight.Course = course;
        if (ship.EngineInState(MotionIdEnum.MoveAround))
        {
            flight.Circling += seconds;
            flight.Slow += ship.GetCurSpeed() < ship.GetMaxSpeed() * SlowShare ? seconds : 0;
        }
    }

    private void Touch(Spaceship ship, Spaceship other)
    {
        // Both ships of a pair can report the contact. Only the report from the one with the lower
        // id is used, which also keeps the order within the key.
        if (ship.m_campId != other.m_campId || ship.EntityId > other.EntityId
            || !ship.IsInNormalState() || !other.IsInNormalState())
        {
            return;
        }

        var (key, now) = ((ship.EntityId, other.EntityId), (double)BattleTimeManager.Instance.CurrentTimeF);
        // Reports at 10.0 and 10.3 belong to one contact of 0.3 s. The next at 11.0 comes 0.7 s
        // later and starts a new one.
        var since = contacts.TryGetValue(key, out var known) && now - known.Last < Parted ? known.Since : now;
        contacts[key] = (since, now);
        longestContact = Math.Max(longestContact, now - since);
    }

    private sealed class ShipFlight
    {
        public double Seconds { get; set; }

        public double Circling { get; set; }

        public double Slow { get; set; }

        /// <summary>Number of sudden course changes. Changes after a new target was chosen don't count.</summary>
        public int Jumps { get; set; }

        public int? Target { get; set; }

        /// <summary>Flight time at which the current target was chosen.</summary>
        public double Since { get; set; }

        public Vector3 Course { get; set; }
    }
}
