/*
 * Gathers figures on course changes, circling and collisions within a camp. Two paths feed it: the
 * caller runs Update once per frame, which advances the flight of each ship in normal state, and
 * the ContactReporter on each known ship calls RecordContact during physics steps. Both take the
 * time from BattleTimeManager. ToString turns the totals into one line of text without resetting
 * them.
 */
using System.Globalization;
using System.Numerics;
using FleetEngine;

namespace FleetClient.Inspect.Battles;

/// <summary>Collects statistics about ship movement, frame by frame.</summary>
internal sealed class FlightStatistics
{
    /// <summary>
    /// Compared with the angle between a ship's desired directions in two successive updates, not
    /// with its actual rotation.
    /// </summary>
    private const float Jump = 90f;
    private const float SlowFraction = 0.25f;

    /// <summary>Seconds without contact after which a collision between two ships counts as ended.</summary>
    private const double MaxContactGap = 0.5;

    private readonly Dictionary<int, ShipFlight> shipFlights = [];
    /// <summary>
    /// One entry per pair of ships, with the start of the current contact and its latest report.
    /// Entries stay after a contact ends and are overwritten by the next one.
    /// </summary>
    private readonly Dictionary<(int, int), (double Since, double Last)> contacts = [];
    private double longestContact;
    private double lastTime;

    public void Update()
    {
        var (now, battleData) = (BattleTimeManager.Instance.CurrentTimeF, BattleRDataManager.Instance);
        // Time since the previous call. As lastTime starts at 0, the first call covers all battle
        // time up to then.
        var seconds = now - lastTime;
        lastTime = now;
        foreach (var campId in (ReadOnlySpan<int>)[battleData.m_ownSideCampId, battleData.m_enemyCampId])
        {
            // A camp without a list of ships is treated as empty.
            foreach (var ship in SPManager.Instance.GetSPs(campId) ?? [])
            {
                if (ship.IsInNormalState())
                {
                    UpdateShip(ship, seconds);
                }
            }
        }
    }

    public override string ToString()
    {
        // The highest rate is taken from flights longer than 20 s, so that a single jump in a
        // brief flight doesn't dominate it. Without such a flight it is 0.
        var (longFlights, flights) = (shipFlights.Values.Where(static ship => ship.Seconds > 20).ToList(), shipFlights.Values);
        var (seconds, circling) = (flights.Sum(static ship => ship.Seconds), flights.Sum(static ship => ship.CirclingSeconds));
        var turnsPerMinute = longFlights.Count == 0 ? 0 : longFlights.Max(static ship => ship.Jumps * 60 / ship.Seconds);
        // Rates are jumps * 60 / seconds: 3 jumps in 90 s are 2 a minute. Math.Max keeps the
        // divisors at 1 or more, so the text is valid even before any ship has flown or circled.
        return string.Create(CultureInfo.InvariantCulture,
            $"{lastTime:0} s, {flights.Count} ships; longest contact on one side {longestContact:0.0} s; sudden changes of "
            + $"course a minute {turnsPerMinute:0.0} at most, "
            + $"{flights.Sum(static ship => ship.Jumps) * 60 / Math.Max(seconds, 1):0.0} on "
            + $"average; circling {circling:0} s, "
            + $"{flights.Sum(static ship => ship.SlowSeconds) / Math.Max(circling, 1):0%} of it slow");
    }

    private void UpdateShip(Spaceship ship, double seconds)
    {
        if (!shipFlights.TryGetValue(ship.EntityId, out var flight))
        {
            shipFlights.Add(ship.EntityId, flight = new ShipFlight());
            // Registered together with the new entry, so a ship gets one reporter however often it
            // is updated. The ship must already have its root object.
            ship.RootGO!.AddComponent<ContactReporter>().OnTouched = other => RecordContact(ship, other);
        }

        var course = ship.GetDesiredDirection();
        flight.Seconds += seconds;
        // A null target is a value like any other here: both losing a target and finding one set
        // TargetTime.
        if (ship.GetTargetSP()?.EntityId is var target && target != flight.Target)
        {
            (flight.Target, flight.TargetTime) = (target, flight.Seconds);
        }

        // Compares with the course of the previous update, so Course may only be replaced
        // afterwards. Turning towards a new target is expected, so jumps within one second of the
        // change are ignored.
        flight.Jumps += flight.Seconds > flight.TargetTime + 1 && Maths.Angle(course, flight.Course) > Jump ? 1 : 0;
        flight.Course = course;
        if (ship.EngineInState(MotionIdEnum.MoveAround))
        {
            flight.CirclingSeconds += seconds;
            // Slow time is counted only while circling, so it is a part of CirclingSeconds and
            // their ratio can't exceed 100%.
            flight.SlowSeconds += ship.GetCurSpeed() < ship.GetMaxSpeed() * SlowFraction ? seconds : 0;
        }
    }

    private void RecordContact(Spaceship ship, Spaceship other)
    {
        // Drops contacts between camps and those with a ship that isn't in normal state. The
        // comparison of ids keeps one of the two reports that a pair can produce.
        if (ship.m_campId != other.m_campId || ship.EntityId > other.EntityId
            || !ship.IsInNormalState() || !other.IsInNormalState())
        {
            return;
        }

        var (key, now) = ((ship.EntityId, other.EntityId), (double)BattleTimeManager.Instance.CurrentTimeF);
        var startTime = contacts.TryGetValue(key, out var contact) && now - contact.Last < MaxContactGap ? contact.Since : now;
        contacts[key] = (startTime, now);
        // Updated with each report, so a contact that is still going on already counts.
        longestContact = Math.Max(longestContact, now - startTime);
    }

    private sealed class ShipFlight
    {
        /// <summary>
        /// Time spent in normal state only, which can be less than the time the ship has existed.
        /// </summary>
        public double Seconds { get; set; }

        public double CirclingSeconds { get; set; }

        public double SlowSeconds { get; set; }

        /// <summary>Number of sudden course changes. Changes after a new target was chosen don't count.</summary>
        public int Jumps { get; set; }

        public int? Target { get; set; }

        /// <summary>Flight time at which the current target was chosen.</summary>
        public double TargetTime { get; set; }

        public Vector3 Course { get; set; }
    }
}
