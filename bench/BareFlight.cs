/*
 * Moves discs at constant speed through shared arrays of positions, velocities and headings. Each
 * frame first steers and moves the discs one by one, then separates overlapping pairs. Both passes
 * write in place, so a disc sees the new state of those handled before it, and the index order
 * affects the result.
 */
using System.Numerics;

namespace FleetClient.Bench;

/// <summary>
/// Baseline for ship movement: discs in plain arrays that orbit each other. Each disc tests a few courses against all
/// others, turns, accelerates, moves, and is pushed out of overlaps.
/// </summary>
internal sealed class BareFlight
{
    private const float Frame = 1f / 30f;
    private const float Radius = 25f;
    private const float Orbit = 150f;
    private const float Speed = 40f;
    private const int Courses = 18;

    private readonly Vector2[] places;
    private readonly Vector2[] ways;
    private readonly float[] headings;

    public BareFlight(int count)
    {
        // Eight discs to a row, 60 apart and thus clear of the diameter of 50: disc 9 starts at
        // (60, 60).
        places = [.. Enumerable.Range(0, count).Select(static i => new Vector2(i % 8 * 60f, i / 8 * 60f))];
        (ways, headings) = (new Vector2[count], new float[count]);
    }

    public void Run(int frames)
    {
        for (; frames > 0; frames--)
        {
            for (var i = 0; i < places.Length; i++)
            {
                Fly(i);
            }

            for (var i = 0; i < places.Length; i++)
            {
                Part(i);
            }
        }
    }

    private void Fly(int i)
    {
        // The target is the disc half the array away. Closer than Orbit, the wish turns 0.6
        // radians aside, which makes the disc circle instead of ram.
        var target = places[(i + places.Length / 2) % places.Length] - places[i];
        var wish = MathF.Atan2(target.Y, target.X) + (target.Length() < Orbit ? 0.6f : 0f);
        var (best, least) = (wish, float.MaxValue);
        for (var course = 0; course < Courses && least > 0f; course++)
        {
            // Integer division fans the courses out around the wish: offsets 0, -0.2, 0.2, -0.4,
            // 0.4 and so on. Each step costs 0.1 more, so small detours win, and the loop ends
            // early if the direct course is free.
            var angle = wish + (course + 1) / 2 * (course % 2 == 0 ? 0.2f : -0.2f);
            var cost = course * 0.1f + CostOf(i, Along(angle) * Speed);
            (best, least) = cost < least ? (angle, cost) : (best, least);
        }

        // The remainder wraps the difference into half a turn either way, so the disc takes the
        // shorter turn: 6.2 becomes about -0.08, clamped to -0.01.
        headings[i] += Math.Clamp(MathF.IEEERemainder(best - headings[i], MathF.Tau), -0.01f, 0.01f);
        ways[i] = Along(headings[i]) * Speed;
        places[i] += ways[i] * Frame;
    }

    private float CostOf(int i, Vector2 course)
    {
        var cost = 0f;
        for (var j = 0; j < places.Length; j++)
        {
            var (way, approach) = (places[j] - places[i], course - ways[j]);
            var closing = Vector2.Dot(way, approach);
            var speed = approach.LengthSquared();
            // Solves for the time at which the centres are two radii apart; the cost is roughly
            // its inverse. A resting disc 200 ahead at speed 40 gives closing 8000 and root
            // 4,000,000, so contact in 6000 / 1600 = 3.75 s and a cost of 0.27.
            var root = closing * closing - speed * (way.LengthSquared() - 4f * Radius * Radius);
            cost += j != i && closing > 0f && root > 0f ? speed / (closing - MathF.Sqrt(root) + 1f) : 0f;
        }

        return cost;
    }

    private void Part(int i)
    {
        for (var j = i + 1; j < places.Length; j++)
        {
            var way = places[j] - places[i];
            var depth = 2f * Radius - way.Length();
            if (depth > 0f)
            {
                // Each disc gives way by 15 % of the depth: centres 40 apart overlap by 10 and end
                // up 43 apart.
                var push = Vector2.Normalize(way) * (depth * 0.15f);
                (places[i], places[j]) = (places[i] - push, places[j] + push);
            }
        }
    }

    private static Vector2 Along(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
}
