/*
 * Simulates discs that circle a partner at constant speed while avoiding the others, as a
 * yardstick for the game's ship movement. Each frame first steers and moves all discs, then pushes
 * overlapping pairs apart. Both passes change the arrays in place, so a disc already sees the new
 * positions of those before it. Cost grows with the square of the number of discs.
 */
using System.Numerics;

namespace FleetClient.Bench;

/// <summary>
/// Baseline for ship movement: discs in plain arrays that orbit each other. Each disc tests a few courses against all
/// others, turns, accelerates, moves, and is pushed out of overlaps.
/// </summary>
internal sealed class MovementBaseline
{
    private const float Frame = 1f / 30f;
    private const float Radius = 25f;
    private const float OrbitRadius = 150f;
    private const float Speed = 40f;
    private const int Courses = 18;

    private readonly Vector2[] positions;
    private readonly Vector2[] velocities;
    private readonly float[] headings;

    public MovementBaseline(int discCount)
    {
        // Rows of eight, 60 apart. Discs touch at 50, so none overlap at the start.
        positions = [.. Enumerable.Range(0, discCount).Select(static i => new Vector2(i % 8 * 60f, i / 8 * 60f))];
        (velocities, headings) = (new Vector2[discCount], new float[discCount]);
    }

    public void Run(int frames)
    {
        for (; frames > 0; frames--)
        {
            for (var i = 0; i < positions.Length; i++)
            {
                SteerShip(i);
            }

            for (var i = 0; i < positions.Length; i++)
            {
                Separate(i);
            }
        }
    }

    private void SteerShip(int i)
    {
        // The partner is half the array further on: with 40 discs, 0 and 20 circle each other.
        var targetOffset = positions[(i + positions.Length / 2) % positions.Length] - positions[i];
        // Within the orbit radius the course turns 0.6 radians away from the partner, which turns
        // the approach into a circle.
        var preferredAngle = MathF.Atan2(targetOffset.Y, targetOffset.X) + (targetOffset.Length() < OrbitRadius ? 0.6f : 0f);
        var (bestAngle, minCost) = (preferredAngle, float.MaxValue);
        for (var course = 0; course < Courses && minCost > 0f; course++)
        {
            // Tries courses alternately on both sides, ever further away: 0, -0.2, 0.2, -0.4 and
            // so on to -1.8. Each step adds 0.1 to the cost, so a small turn wins between equally
            // free courses, and a free first course ends the search.
            var angle = preferredAngle + (course + 1) / 2 * (course % 2 == 0 ? 0.2f : -0.2f);
            var cost = course * 0.1f + GetCost(i, AngleToDirection(angle) * Speed);
            (bestAngle, minCost) = cost < minCost ? (angle, cost) : (bestAngle, minCost);
        }

        // The remainder picks the shorter way round, and the limit allows a turn of 0.01 radians
        // per frame.
        headings[i] += Math.Clamp(MathF.IEEERemainder(bestAngle - headings[i], MathF.Tau), -0.01f, 0.01f);
        velocities[i] = AngleToDirection(headings[i]) * Speed;
        positions[i] += velocities[i] * Frame;
    }

    /// <summary>
    /// Sums, over discs on a collision course, roughly one over the time until contact. For a
    /// resting disc 150 straight ahead at speed 40, the dot product is 6000 and the root 2000, so
    /// the cost is 1600 / 4001, about 0.4, for contact in 2.5 seconds. The added 1 keeps the
    /// divisor from being zero when two discs just touch.
    /// </summary>
    private float GetCost(int i, Vector2 velocity)
    {
        var cost = 0f;
        for (var j = 0; j < positions.Length; j++)
        {
            var (offset, relativeVelocity) = (positions[j] - positions[i], velocity - velocities[j]);
            var closingDot = Vector2.Dot(offset, relativeVelocity);
            var speedSquared = relativeVelocity.LengthSquared();
            var discriminant = closingDot * closingDot - speedSquared * (offset.LengthSquared() - 4f * Radius * Radius);
            cost += j != i && closingDot > 0f && discriminant > 0f ? speedSquared / (closingDot - MathF.Sqrt(discriminant) + 1f)
                : 0f;
        }

        return cost;
    }

    private void Separate(int i)
    {
        // Starting after i handles each pair once.
        for (var j = i + 1; j < positions.Length; j++)
        {
            var offset = positions[j] - positions[i];
            var overlap = 2f * Radius - offset.Length();
            if (overlap > 0f)
            {
                // Each disc moves by 15% of the overlap, so one push removes 30% of it: an overlap
                // of 10 becomes 7.
                var push = Vector2.Normalize(offset) * (overlap * 0.15f);
                (positions[i], positions[j]) = (positions[i] - push, positions[j] + push);
            }
        }
    }

    private static Vector2 AngleToDirection(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
}
