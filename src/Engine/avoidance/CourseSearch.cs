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

    /// <summary>
    /// To fly away from the target costs this much more. Otherwise whoever has passed it would fly on until nobody is near,
    /// and then turn right round.
    /// </summary>
    private const float AwayCost = 0.3f;

    /// <summary>A course once taken is kept until another one is clearly better: what turns slowly would waver.</summary>
    private const float TurnCost = 0.5f;

    /// <summary>To turn back costs more: whoever changed his mind at every move of the others would sway on the spot.</summary>
    private const float ReturnCost = 1f;

    /// <summary>Who dodges goes back to the wished course once there is this many times the room that it needs.</summary>
    private const float RoomToReturn = 6f;

    /// <summary>
    /// Those who are too near already count as this much nearer than they may come. Side by side they can go on then;
    /// otherwise only the way apart would be left, and both would turn round again and again.
    /// </summary>
    private const float ShareWhenTooNear = 0.9f;

    /// <summary>What it costs to stay at somebody's side whom one touches.</summary>
    private const float TouchCost = 1.5f;

    /// <summary>The part of its speed with which it should get away from there.</summary>
    private const float PartingShare = 0.2f;

    /// <summary>The seconds of a long turn that count.</summary>
    private const float MostTurnSeconds = 2f;

    /// <summary>
    /// How many degrees off its way a course may lie for what turns slowly. By the time that it were on one behind it, it
    /// would long have chosen another, and another: it would turn to and fro.
    /// </summary>
    private const float Reach = 80f;

    /// <summary>From there on it goes on turning to the side on which it has begun.</summary>
    private const float Behind = 135f;

    private static readonly float[] Speeds = [1f, 0.7f, 0.4f, 0.1f];

    /// <summary>To one side, then to the other.</summary>
    private static readonly (float Degrees, (float Sin, float Cos) Turn)[] Turns =
    [
        .. new[] { 0f, -10f, 10f, -20f, 20f, -35f, 35f, -50f, 50f, -70f, 70f, -95f, 95f, -130f, 130f, -180f, 180f }
            .Select(static degrees => (degrees, TurnBy(degrees))),
    ];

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
        (before, now, turnSpeed) = (agent.Choice, agent.Course, agent.TurnSpeed);
        (timeHorizon, this.sideBias) = (agent.TimeHorizon, sideBias);
        wish = FirstCourseTo(agent.Wish);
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
            // The course that it has chosen before, which lies between the others.
            var difference = CostOfDifference(AngleBetween(before, wish))
                + MathF.Max(1f - before.Length() / wishedSpeed, 0f) * SlownessCost;
            var cost = CostOf(before, difference, leastCost);
            (best, leastCost) = cost < leastCost ? (before, cost) : (best, leastCost);
        }

        // Those who touch part whatever it takes.
        var isTouched = IsTouched();
        foreach (var (degrees, turn) in Turns)
        {
            var course = Turned(wish, turn);
            if (TurnsSlowly && !isTouched && MathF.Abs(AngleTo(now, course)) > Reach + 1f)
            {
                continue;
            }

            var difference = CostOfDifference(MathF.Abs(degrees)) + (degrees > 0f ? sideBias * 0.5f : 0f);
            foreach (var speed in Speeds)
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

    /// <summary>What to head for at first, to be on this course in the end.</summary>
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

    /// <param name="angle">Between a course and the wished one.</param>
    private static float CostOfDifference(float angle) => angle / 180f + MathF.Max(angle / 90f - 1f, 0f) * AwayCost;

    private static float AngleBetween(Vector2 a, Vector2 b) => MathF.Abs(AngleTo(a, b));

    /// <summary>Below 0 to the other side.</summary>
    private static float AngleTo(Vector2 a, Vector2 b) =>
        PortableMath.Atan2(a.X * b.Y - a.Y * b.X, Vector2.Dot(a, b)) * Maths.RadiansToDegrees;

    private static (float Sin, float Cos) TurnBy(float degrees) => PortableMath.SinCos(float.DegreesToRadians(degrees));

    private static Vector2 Turned(Vector2 course, (float Sin, float Cos) turn) =>
        new(course.X * turn.Cos - course.Y * turn.Sin, course.X * turn.Sin + course.Y * turn.Cos);

    /// <param name="course">What to move by, a second.</param>
    /// <param name="difference">What it costs for not being the wish.</param>
    /// <param name="limit">From there on nobody asks how much more it costs.</param>
    private float CostOf(Vector2 course, float difference, float limit)
    {
        var cost = difference + TurnCost * MathF.Min(Vector2.Distance(course, before) / wishedSpeed, 1f)
            + (TurnsSlowly && Vector2.Dot(course, before) < 0f ? ReturnCost : 0f);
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
        if (!TurnsSlowly)
        {
            return Vector2.Zero;
        }

        var seconds = MathF.Min(AngleBetween(now, course) / turnSpeed, MostTurnSeconds);
        return (now - course) * (seconds / 2f);
    }

    private float CostOfMeeting(Vector2 course, Vector2 drift, in AvoidedNeighbour other, float room = 1f)
    {
        // Where both give way, each does half of it: it counts on the other to do the same.
        var own = other.GivesWay ? course * 2f - now : course;
        var seconds = SecondsToMeet(other.Way - drift, own - other.Course, other.Distance * room);
        var cost = seconds < timeHorizon ? CollisionCost * (timeHorizon - seconds) / (seconds + 0.5f) : 0f;
        return other.IsTouched ? cost + TouchCost * (1f - SharePartingFrom(other, course)) : cost;
    }

    private float SharePartingFrom(in AvoidedNeighbour other, Vector2 course) =>
        Maths.Clamp01(Vector2.Dot(Maths.Normalize(other.Way), other.Course - course) / (PartingShare * wishedSpeed));

    /// <summary>When two discs touch; never, when they pass each other or part.</summary>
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
