using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Finds the cheapest of several candidate velocities, which fan out from the wanted one at full and reduced speed. A
/// candidate costs more the more it differs from the wanted velocity, and the sooner it leads to a collision. Detours
/// cost less than slowing down, because a crowd in which everybody brakes never dissolves.
/// </summary>
internal readonly ref struct CourseSearch
{
    private const float CollisionCost = 2.5f;
    private const float SlownessCost = 1.2f;

    /// <summary>
    /// Extra cost of flying away from the target. Without it, agents that have passed their target fly on until nobody is
    /// near, and then turn round.
    /// </summary>
    private const float AwayCost = 0.3f;

    /// <summary>
    /// Additional cost of flying away from the target for agents that must turn back. Without it, others that fly beside
    /// them would keep them from turning.
    /// </summary>
    private const float LeavingCost = 3f;

    /// <summary>
    /// Cost of changing the course, because slowly turning agents would otherwise waver between similar courses.
    /// </summary>
    private const float TurnCost = 0.5f;

    /// <summary>
    /// Extra cost of reversing the course. Without it, agents that react to every move of the others sway on the spot.
    /// </summary>
    private const float ReturnCost = 1f;

    /// <summary>
    /// An agent that is dodging returns to its wanted course only if this multiple of the required distance is free.
    /// </summary>
    private const float RoomToReturn = 6f;

    /// <summary>
    /// If agents are too close already, this fraction of their actual distance is allowed. They can then continue side by
    /// side. Otherwise only moving apart would avoid a collision, and both would turn round again and again.
    /// </summary>
    private const float ShareWhenTooNear = 0.9f;

    /// <summary>Cost of staying next to an agent whose body overlaps.</summary>
    private const float TouchCost = 1.5f;

    /// <summary>Fraction of the wanted speed at which overlapping agents should move apart.</summary>
    private const float PartingShare = 0.2f;

    /// <summary>Upper limit for the turning time that is taken into account, in seconds.</summary>
    private const float MostTurnSeconds = 2f;

    /// <summary>
    /// Largest angle in degrees between the current movement and a candidate, for slowly turning agents. A larger turn
    /// takes so long that they would change their mind several times during it, and turn to and fro.
    /// </summary>
    private const float Reach = 80f;

    /// <summary>
    /// Angle in degrees from which a course counts as behind the agent. It then keeps turning to the side on which it
    /// began.
    /// </summary>
    private const float Behind = 135f;

    private static readonly float[] speeds = [1f, 0.7f, 0.4f, 0.1f];

    /// <summary>Angles between the wanted course and the candidates, alternating between both sides.</summary>
    private static readonly (float Degrees, (float Sin, float Cos) Turn)[] turns =
    [
        .. new[] { 0f, -10f, 10f, -20f, 20f, -35f, 35f, -50f, 50f, -70f, 70f, -95f, 95f, -130f, 130f, -180f, 180f }
            .Select(static degrees => (degrees, TurnBy(degrees))),
    ];

    private readonly ReadOnlySpan<AvoidedNeighbour> others;
    private readonly Vector2 wish;

    /// <summary>Movement towards the target, for an agent that must turn back. Zero for all others.</summary>
    private readonly Vector2 back;

    private readonly Vector2 before;
    private readonly Vector2 now;
    private readonly float turnSpeed;
    private readonly float wishedSpeed;
    private readonly float timeHorizon;
    private readonly float sideBias;

    /// <param name="others">Agents to avoid.</param>
    public CourseSearch(AvoidanceAgent agent, ReadOnlySpan<AvoidedNeighbour> others, float sideBias)
    {
        (before, now, turnSpeed) = (agent.Choice, agent.Course, agent.TurnSpeed);
        this.sideBias = sideBias;
        wish = FirstCourseTo(agent.Wish);

        // An agent that turns round changes its course again after the first part. Later collisions don't matter: others that
        // fly beside it would keep it from turning.
        timeHorizon = wish == agent.Wish ? agent.TimeHorizon : MathF.Min(agent.TimeHorizon, Reach / turnSpeed);
        back = agent.MustTurnBack ? agent.Wish : Vector2.Zero;
        wishedSpeed = wish.Length();
        this.others = others;
    }

    private bool TurnsSlowly => float.IsFinite(turnSpeed) && now != Vector2.Zero;

    public Vector3 Find()
    {
        var (best, leastCost) = (wish, wish == Vector2.Zero ? 0f : CostOf(wish, difference: 0f, float.PositiveInfinity));
        if (leastCost <= TurnCost || IsWishFree())
        {
            return new Vector3(best.X, 0f, best.Y);
        }

        if (before != Vector2.Zero)
        {
            // Also consider the previously chosen course, which may lie between the candidates.
            var difference = CostOfDifference(AngleBetween(before, wish))
                + MathF.Max(1f - before.Length() / wishedSpeed, 0f) * SlownessCost;
            var cost = CostOf(before, difference, leastCost);
            (best, leastCost) = cost < leastCost ? (before, cost) : (best, leastCost);
        }

        // Overlapping agents may choose any course to move apart.
        var isTouched = IsTouched();
        foreach (var (degrees, turn) in turns)
        {
            var course = Turned(wish, turn);
            if (TurnsSlowly && !isTouched && MathF.Abs(AngleTo(now, course)) > Reach + 1f)
            {
                continue;
            }

            var difference = CostOfDifference(MathF.Abs(degrees)) + (degrees > 0f ? sideBias * 0.5f : 0f);
            foreach (var speed in speeds)
            {
                var cost = CostOf(course * speed, difference + (1f - speed) * SlownessCost, leastCost);
                if (cost < leastCost)
                {
                    (best, leastCost) = (course * speed, cost);
                }
            }
        }

        return new Vector3(best.X, 0f, best.Y);
    }

    /// <summary>
    /// Limits a course to what a slowly turning agent can steer now: returns the first part of a large turn.
    /// </summary>
    private Vector2 FirstCourseTo(Vector2 course)
    {
        var angle = AngleTo(now, course);
        if (!TurnsSlowly || MathF.Abs(angle) <= Reach)
        {
            return course;
        }

        var side = MathF.Abs(angle) > Behind && before != Vector2.Zero ? AngleTo(now, before) : angle;
        return Turned(Vector2.Normalize(now) * course.Length(), TurnBy(side < 0f ? -Reach : Reach));
    }

    private bool IsTouched()
    {
        foreach (ref readonly var other in others)
        {
            if (other.IsTouched)
            {
                return true;
            }
        }

        return false;
    }

    private bool IsWishFree()
    {
        var room = TurnsSlowly && Vector2.Dot(wish, before) < 0.5f * wishedSpeed * wishedSpeed ? RoomToReturn : 1f;
        var drift = DriftInTurn(wish);
        foreach (ref readonly var other in others)
        {
            if (CostOfMeeting(wish, drift, other, room) > 0f)
            {
                return false;
            }
        }

        return true;
    }

    /// <param name="angle">Angle in degrees between a course and the wanted one.</param>
    private static float CostOfDifference(float angle) => angle / 180f + MathF.Max(angle / 90f - 1f, 0f) * AwayCost;

    private static float AngleBetween(Vector2 a, Vector2 b) => MathF.Abs(AngleTo(a, b));

    /// <summary>Signed angle in degrees from one vector to another.</summary>
    private static float AngleTo(Vector2 a, Vector2 b) =>
        PortableMath.Atan2(a.X * b.Y - a.Y * b.X, Vector2.Dot(a, b)) * Maths.RadiansToDegrees;

    private static (float Sin, float Cos) TurnBy(float degrees) => PortableMath.SinCos(float.DegreesToRadians(degrees));

    private static Vector2 Turned(Vector2 course, (float Sin, float Cos) turn) =>
        new(course.X * turn.Cos - course.Y * turn.Sin, course.X * turn.Sin + course.Y * turn.Cos);

    /// <param name="course">Velocity to evaluate, in units per second.</param>
    /// <param name="difference">Cost of its difference from the wanted velocity.</param>
    /// <param name="limit">Stops adding up costs here, because a cheaper candidate is known.</param>
    private float CostOf(Vector2 course, float difference, float limit)
    {
        var cost = difference + TurnCost * MathF.Min(Vector2.Distance(course, before) / wishedSpeed, 1f)
            + (TurnsSlowly && Vector2.Dot(course, before) < 0f ? ReturnCost : 0f)
            + (back != Vector2.Zero ? MathF.Max(AngleBetween(course, back) / 90f - 1f, 0f) * LeavingCost : 0f);
        if (cost >= limit)
        {
            return cost;
        }

        var drift = DriftInTurn(course);
        foreach (ref readonly var other in others)
        {
            cost += CostOfMeeting(course, drift, other);
            if (cost >= limit)
            {
                break;
            }
        }

        return cost;
    }

    /// <summary>How far the agent is displaced from a course while it is still turning towards it.</summary>
    private Vector2 DriftInTurn(Vector2 course)
    {
        if (!TurnsSlowly)
        {
            return Vector2.Zero;
        }

        var seconds = MathF.Min(AngleBetween(now, course) / turnSpeed, MostTurnSeconds);
        return (now - course) * (seconds / 2f);
    }

    private float CostOfMeeting(Vector2 course, Vector2 drift, in AvoidedNeighbour other, float room = 1f)
    {
        // If both agents avoid each other, each makes half of the evasive movement and relies on the other for the rest.
        var own = other.GivesWay ? course * 2f - now : course;
        var seconds = SecondsToMeet(other.Way - drift, own - other.Course, other.Distance * room);
        var cost = seconds < timeHorizon ? CollisionCost * (timeHorizon - seconds) / (seconds + 0.5f) : 0f;
        return other.IsTouched ? cost + TouchCost * (1f - SharePartingFrom(other, course)) : cost;
    }

    private float SharePartingFrom(in AvoidedNeighbour other, Vector2 course) =>
        Maths.Clamp01(Vector2.Dot(Maths.Normalize(other.Way), other.Course - course) / (PartingShare * wishedSpeed));

    /// <summary>Time in seconds until two discs touch. Infinite if they miss each other or move apart.</summary>
    private static float SecondsToMeet(Vector2 way, Vector2 approach, float distance)
    {
        var closing = Vector2.Dot(way, approach);
        if (closing <= 0f)
        {
            return float.PositiveInfinity;
        }

        distance = MathF.Min(distance, way.Length() * ShareWhenTooNear);
        var gap = way.LengthSquared() - distance * distance;
        var speed = approach.LengthSquared();
        var root = closing * closing - speed * gap;
        return root < 0f ? float.PositiveInfinity : (closing - MathF.Sqrt(root)) / speed;
    }
}
