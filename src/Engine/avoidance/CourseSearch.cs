using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Chooses among courses that fan out from the wanted one, at full speed and slower. Each costs what it differs from the
/// wish, and more the sooner it would end in a collision. Going round costs less than slowing down: a crowd in which
/// everybody brakes never dissolves.
/// </summary>
internal readonly ref struct CourseSearch
{
    private const float CollisionCost = 2.5f;
    private const float SlownessCost = 1.2f;

    /// <summary>A course once taken is kept until another one is clearly better: what turns slowly would waver.</summary>
    private const float TurnCost = 0.5f;

    /// <summary>The seconds of a long turn that count.</summary>
    private const float MostTurnSeconds = 6f;

    private static readonly float[] Speeds = [1f, 0.7f, 0.4f, 0.1f];
    private static readonly float[] Turns = [0f, 10f, 20f, 35f, 50f, 70f, 95f, 130f, 180f];

    private readonly ReadOnlySpan<AvoidedNeighbour> others;
    private readonly Vector2 wish;
    private readonly Vector2 before;
    private readonly Vector2 now;
    private readonly float turnSpeed;
    private readonly float wishedSpeed;
    private readonly float timeHorizon;
    private readonly float sideBias;

    /// <param name="others">Those whom the agent avoids.</param>
    public CourseSearch(AvoidanceAgent agent, ReadOnlySpan<AvoidedNeighbour> others, float sideBias)
    {
        (wish, before, now, turnSpeed) = (agent.Wish, agent.Choice, agent.Course, agent.TurnSpeed);
        (timeHorizon, this.sideBias) = (agent.TimeHorizon, sideBias);
        wishedSpeed = wish.Length();
        this.others = others;
    }

    public Vector3 Find()
    {
        var (best, leastCost) = (wish, wish == Vector2.Zero ? 0f : CostOf(wish, difference: 0f, float.PositiveInfinity));
        if (leastCost <= TurnCost)
        {
            return new Vector3(best.X, 0f, best.Y);
        }

        if (before != Vector2.Zero)
        {
            // The course that it has chosen before, which lies between the others.
            var difference = AngleBetween(before, wish) / 180f
                + MathF.Max(1f - before.Length() / wishedSpeed, 0f) * SlownessCost;
            var cost = CostOf(before, difference, leastCost);
            (best, leastCost) = cost < leastCost ? (before, cost) : (best, leastCost);
        }

        foreach (var turn in Turns)
        {
            for (var side = -1; side <= 1; side += 2)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn * side));
                var course = new Vector2(wish.X * cos - wish.Y * sin, wish.X * sin + wish.Y * cos);
                var difference = turn / 180f + (side > 0 ? sideBias * 0.5f : 0f);
                foreach (var speed in Speeds)
                {
                    var cost = CostOf(course * speed, difference + (1f - speed) * SlownessCost, leastCost);
                    if (cost < leastCost)
                    {
                        (best, leastCost) = (course * speed, cost);
                    }
                }
            }
        }

        return new Vector3(best.X, 0f, best.Y);
    }

    private static float AngleBetween(Vector2 a, Vector2 b) => MathF.Abs(
        MathF.Atan2(a.X * b.Y - a.Y * b.X, Vector2.Dot(a, b))) * Maths.RadiansToDegrees;

    /// <param name="course">What to move by, a second.</param>
    /// <param name="difference">What it costs for not being the wish.</param>
    /// <param name="limit">From there on nobody asks how much more it costs.</param>
    private float CostOf(Vector2 course, float difference, float limit)
    {
        var cost = difference + TurnCost * MathF.Min(Vector2.Distance(course, before) / wishedSpeed, 1f);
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

    /// <summary>How far it gets off a course by not being on it at once.</summary>
    private Vector2 DriftInTurn(Vector2 course)
    {
        if (!float.IsFinite(turnSpeed) || now == Vector2.Zero)
        {
            return Vector2.Zero;
        }

        var seconds = MathF.Min(AngleBetween(now, course) / turnSpeed, MostTurnSeconds);
        return (now - course) * (seconds / 2f);
    }

    private float CostOfMeeting(Vector2 course, Vector2 drift, in AvoidedNeighbour other)
    {
        // Where both give way, each does half of it: it counts on the other to do the same.
        var own = other.GivesWay ? course * 2f - now : course;
        var seconds = SecondsToMeet(other.Way - drift, own - other.Course, other.Distance);
        return seconds < timeHorizon ? CollisionCost * (timeHorizon - seconds) / (seconds + 0.5f) : 0f;
    }

    /// <summary>When two discs touch; never, when they pass each other or part.</summary>
    private static float SecondsToMeet(Vector2 way, Vector2 approach, float distance)
    {
        var closing = Vector2.Dot(way, approach);
        if (closing <= 0f)
        {
            return float.PositiveInfinity;
        }

        var gap = way.LengthSquared() - distance * distance;
        if (gap <= 0f)
        {
            return 0f;
        }

        var speed = approach.LengthSquared();
        var root = closing * closing - speed * gap;
        return root < 0f ? float.PositiveInfinity : (closing - MathF.Sqrt(root)) / speed;
    }
}
