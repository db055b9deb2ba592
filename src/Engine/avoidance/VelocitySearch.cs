using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Finds the cheapest of several candidate velocities, which fan out from the wanted one at full and reduced speed. A
/// candidate costs more the more it differs from the wanted velocity, and the sooner it leads to a collision. Detours
/// cost less than slowing down, because a crowd in which everybody brakes never dissolves.
/// </summary>
internal readonly ref struct VelocitySearch
{
    private const float CollisionCost = 2.5f;
    private const float SlowdownCost = 1.2f;

    /// <summary>
    /// Extra cost of flying away from the target. Without it, agents that have passed their target fly on until nobody is
    /// near, and then turn round.
    /// </summary>
    private const float AwayCost = 0.3f;

    /// <summary>
    /// Additional cost of flying away from the target for agents that must turn back. Without it, others that fly beside
    /// them would keep them from turning.
    /// </summary>
    private const float TurnBackCost = 3f;

    /// <summary>
    /// Cost of changing the course, because slowly turning agents would otherwise waver between similar courses.
    /// </summary>
    private const float TurnCost = 0.5f;

    /// <summary>
    /// Extra cost of reversing the course. Without it, agents that react to every move of the others sway on the spot.
    /// </summary>
    private const float ReversalCost = 1f;

    /// <summary>
    /// An agent that is dodging returns to its wanted course only if this multiple of the required distance is free.
    /// </summary>
    private const float ReturnMargin = 6f;

    /// <summary>
    /// If agents are too close already, this fraction of their actual distance is allowed. They can then continue side by
    /// side. Otherwise only moving apart would avoid a collision, and both would turn round again and again.
    /// </summary>
    private const float MinDistanceFraction = 0.9f;

    /// <summary>Cost of staying next to an agent whose body overlaps.</summary>
    private const float OverlapCost = 1.5f;

    /// <summary>Fraction of the wanted speed at which overlapping agents should move apart.</summary>
    private const float SeparationFraction = 0.2f;

    /// <summary>Upper limit for the turning time that is taken into account, in seconds.</summary>
    private const float MaxTurnSeconds = 2f;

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

    private static readonly float[] speedFractions = [1f, 0.7f, 0.4f, 0.1f];

    /// <summary>Angles between the wanted course and the candidates, alternating between both sides.</summary>
    private static readonly (float Degrees, (float Sin, float Cos) Turn)[] turnCandidates =
    [
        .. new[] { 0f, -10f, 10f, -20f, 20f, -35f, 35f, -50f, 50f, -70f, 70f, -95f, 95f, -130f, 130f, -180f, 180f }
            .Select(static degrees => (degrees, GetSinCos(degrees))),
    ];

    private readonly ReadOnlySpan<AvoidedNeighbour> neighbours;
    private readonly Vector2 preferredVelocity;

    /// <summary>Movement towards the target, for an agent that must turn back. Zero for all others.</summary>
    private readonly Vector2 targetVelocity;

    private readonly Vector2 previousVelocity;
    private readonly Vector2 currentVelocity;
    private readonly float turnSpeed;
    private readonly float preferredSpeed;
    private readonly float timeHorizon;
    private readonly float sideBias;

    /// <param name="neighbours">Agents to avoid.</param>
    public VelocitySearch(AvoidanceAgent agent, ReadOnlySpan<AvoidedNeighbour> neighbours, float sideBias)
    {
        (previousVelocity, currentVelocity, turnSpeed) = (agent.Choice, agent.Course, agent.TurnSpeed);
        this.sideBias = sideBias;
        preferredVelocity = LimitTurn(agent.PreferredVelocity);

        // An agent that turns round changes its course again after the first part. Later collisions don't matter: others that
        // fly beside it would keep it from turning.
        timeHorizon = preferredVelocity == agent.PreferredVelocity ? agent.TimeHorizon
            : MathF.Min(agent.TimeHorizon, Reach / turnSpeed);
        targetVelocity = agent.MustTurnBack ? agent.PreferredVelocity : Vector2.Zero;
        preferredSpeed = preferredVelocity.Length();
        this.neighbours = neighbours;
    }

    private bool TurnsSlowly => float.IsFinite(turnSpeed) && currentVelocity != Vector2.Zero;

    public Vector3 FindBest()
    {
        var (bestVelocity, minCost) =
            (preferredVelocity, preferredVelocity == Vector2.Zero ? 0f
                : GetCost(preferredVelocity, difference: 0f, float.PositiveInfinity));
        if (minCost <= TurnCost || IsPreferredVelocityFree())
        {
            return new Vector3(bestVelocity.X, 0f, bestVelocity.Y);
        }

        if (previousVelocity != Vector2.Zero)
        {
            // Also consider the previously chosen course, which may lie between the candidates.
            var difference = GetAngleCost(AngleBetween(previousVelocity, preferredVelocity))
                + MathF.Max(1f - previousVelocity.Length() / preferredSpeed, 0f) * SlowdownCost;
            var cost = GetCost(previousVelocity, difference, minCost);
            (bestVelocity, minCost) = cost < minCost ? (previousVelocity, cost) : (bestVelocity, minCost);
        }

        // Overlapping agents may choose any course to move apart.
        var isOverlapping = HasOverlap();
        foreach (var (degrees, rotation) in turnCandidates)
        {
            var course = Rotate(preferredVelocity, rotation);
            if (TurnsSlowly && !isOverlapping && MathF.Abs(AngleTo(currentVelocity, course)) > Reach + 1f)
            {
                continue;
            }

            var difference = GetAngleCost(MathF.Abs(degrees)) + (degrees > 0f ? sideBias * 0.5f : 0f);
            foreach (var speed in speedFractions)
            {
                var cost = GetCost(course * speed, difference + (1f - speed) * SlowdownCost, minCost);
                if (cost < minCost)
                {
                    (bestVelocity, minCost) = (course * speed, cost);
                }
            }
        }

        return new Vector3(bestVelocity.X, 0f, bestVelocity.Y);
    }

    /// <summary>
    /// Limits a course to what a slowly turning agent can steer now: returns the first part of a large turn.
    /// </summary>
    private Vector2 LimitTurn(Vector2 course)
    {
        var angle = AngleTo(currentVelocity, course);
        if (!TurnsSlowly || MathF.Abs(angle) <= Reach)
        {
            return course;
        }

        var turnAngle = MathF.Abs(angle) > Behind && previousVelocity != Vector2.Zero ? AngleTo(currentVelocity, previousVelocity)
            : angle;
        return Rotate(Vector2.Normalize(currentVelocity) * course.Length(), GetSinCos(turnAngle < 0f ? -Reach : Reach));
    }

    private bool HasOverlap()
    {
        foreach (ref readonly var other in neighbours)
        {
            if (other.IsOverlapping)
            {
                return true;
            }
        }

        return false;
    }

    private bool IsPreferredVelocityFree()
    {
        var margin = TurnsSlowly && Vector2.Dot(preferredVelocity, previousVelocity) < 0.5f * preferredSpeed * preferredSpeed
            ? ReturnMargin : 1f;
        var drift = GetTurnDrift(preferredVelocity);
        foreach (ref readonly var other in neighbours)
        {
            if (GetCollisionCost(preferredVelocity, drift, other, margin) > 0f)
            {
                return false;
            }
        }

        return true;
    }

    /// <param name="angle">Angle in degrees between a course and the wanted one.</param>
    private static float GetAngleCost(float angle) => angle / 180f + MathF.Max(angle / 90f - 1f, 0f) * AwayCost;

    private static float AngleBetween(Vector2 a, Vector2 b) => MathF.Abs(AngleTo(a, b));

    /// <summary>Signed angle in degrees from one vector to another.</summary>
    private static float AngleTo(Vector2 a, Vector2 b) =>
        PortableMath.Atan2(a.X * b.Y - a.Y * b.X, Vector2.Dot(a, b)) * Maths.RadiansToDegrees;

    private static (float Sin, float Cos) GetSinCos(float degrees) => PortableMath.SinCos(float.DegreesToRadians(degrees));

    private static Vector2 Rotate(Vector2 course, (float Sin, float Cos) turn) =>
        new(course.X * turn.Cos - course.Y * turn.Sin, course.X * turn.Sin + course.Y * turn.Cos);

    /// <param name="course">Velocity to evaluate, in units per second.</param>
    /// <param name="difference">Cost of its difference from the wanted velocity.</param>
    /// <param name="maxCost">Stops adding up costs here, because a cheaper candidate is known.</param>
    private float GetCost(Vector2 course, float difference, float maxCost)
    {
        var cost = difference + TurnCost * MathF.Min(Vector2.Distance(course, previousVelocity) / preferredSpeed, 1f)
            + (TurnsSlowly && Vector2.Dot(course, previousVelocity) < 0f ? ReversalCost : 0f)
            + (targetVelocity != Vector2.Zero ? MathF.Max(AngleBetween(course, targetVelocity) / 90f - 1f, 0f) * TurnBackCost
                : 0f);
        if (cost >= maxCost)
        {
            return cost;
        }

        var drift = GetTurnDrift(course);
        foreach (ref readonly var other in neighbours)
        {
            cost += GetCollisionCost(course, drift, other);
            if (cost >= maxCost)
            {
                break;
            }
        }

        return cost;
    }

    /// <summary>How far the agent is displaced from a course while it is still turning towards it.</summary>
    private Vector2 GetTurnDrift(Vector2 course)
    {
        if (!TurnsSlowly)
        {
            return Vector2.Zero;
        }

        var seconds = MathF.Min(AngleBetween(currentVelocity, course) / turnSpeed, MaxTurnSeconds);
        return (currentVelocity - course) * (seconds / 2f);
    }

    private float GetCollisionCost(Vector2 course, Vector2 drift, in AvoidedNeighbour other, float margin = 1f)
    {
        // If both agents avoid each other, each makes half of the evasive movement and relies on the other for the rest.
        var relativeCourse = other.GivesWay ? course * 2f - currentVelocity : course;
        var seconds = SecondsToCollision(other.Way - drift, relativeCourse - other.Course, other.Distance * margin);
        var cost = seconds < timeHorizon ? CollisionCost * (timeHorizon - seconds) / (seconds + 0.5f) : 0f;
        return other.IsOverlapping ? cost + OverlapCost * (1f - GetSeparationFraction(other, course)) : cost;
    }

    private float GetSeparationFraction(in AvoidedNeighbour other, Vector2 course) =>
        Maths.Clamp01(Vector2.Dot(Maths.Normalize(other.Way), other.Course - course) / (SeparationFraction * preferredSpeed));

    /// <summary>Time in seconds until two discs touch. Infinite if they miss each other or move apart.</summary>
    private static float SecondsToCollision(Vector2 offset, Vector2 relativeVelocity, float distance)
    {
        var approachDot = Vector2.Dot(offset, relativeVelocity);
        if (approachDot <= 0f)
        {
            return float.PositiveInfinity;
        }

        distance = MathF.Min(distance, offset.Length() * MinDistanceFraction);
        var gapSquared = offset.LengthSquared() - distance * distance;
        var speedSquared = relativeVelocity.LengthSquared();
        var discriminant = approachDot * approachDot - speedSquared * gapSquared;
        return discriminant < 0f ? float.PositiveInfinity : (approachDot - MathF.Sqrt(discriminant)) / speedSquared;
    }
}
