/*
 * Cuts a polygon into triangles that serve as mesh indices. GetTriangles brings the corner indices
 * into counter-clockwise order with the help of GetSignedArea, then walks round them and removes
 * each corner that IsEar accepts. The points stay untouched; only the index list shrinks.
 */
using System.Numerics;

namespace FleetClient;

/// <summary>Triangulates the outline of an area by ear clipping.</summary>
internal static class PolygonTriangulator
{
    /// <summary>
    /// Returns indices into <paramref name="points"/>, three per triangle. If the outline crosses itself, the result covers
    /// only part of it.
    /// </summary>
    public static int[] GetTriangles(Vector2[] points)
    {
        if (points.Length < 3)
        {
            return [];
        }

        List<int> remaining = [.. Enumerable.Range(0, points.Length)];
        if (GetSignedArea(points) <= 0f)
        {
            remaining.Reverse();
        }

        var triangles = new List<int>();
        var (current, skipped) = (remaining.Count - 1, 0);
        // Gives up after more than two rounds without an ear, so that a crossing or flat outline
        // can't loop forever: with 5 corners left, the 11th failure in a row ends it.
        while (remaining.Count > 2 && skipped <= remaining.Count * 2)
        {
            // After a removal, current already points at the following corner, or past the end if
            // the last one was removed; then that corner is at 0.
            var previous = current < remaining.Count ? current : 0;
            current = (previous + 1) % remaining.Count;
            var next = (current + 1) % remaining.Count;
            if (!IsEar(points, remaining, previous, current, next))
            {
                skipped++;
                continue;
            }

            triangles.AddRange([remaining[next], remaining[current], remaining[previous]]);
            remaining.RemoveAt(current);
            skipped = 0;
        }

        return [.. triangles];
    }

    /// <summary>Signed area; negative if the corners are in clockwise order.</summary>
    private static float GetSignedArea(Vector2[] points)
    {
        var area = 0f;
        var previous = points[^1];
        foreach (var point in points)
        {
            area += Cross(previous, point);
            previous = point;
        }

        return area / 2f;
    }

    private static bool IsEar(Vector2[] points, List<int> remaining, int previous, int current, int next)
    {
        var (a, b, c) = (points[remaining[previous]], points[remaining[current]], points[remaining[next]]);
        if (Cross(b - a, c - a) < float.Epsilon)
        {
            return false;
        }

        // Another corner within the triangle means that cutting here could cover ground outside
        // the outline.
        for (var i = 0; i < remaining.Count; i++)
        {
            if (i != previous && i != current && i != next && IsInside(a, b, c, points[remaining[i]]))
            {
                return false;
            }
        }

        return true;
    }

    private static bool IsInside(Vector2 a, Vector2 b, Vector2 c, Vector2 point) =>
        Cross(b - a, point - a) >= 0f && Cross(c - b, point - b) >= 0f && Cross(a - c, point - c) >= 0f;

    /// <summary>
    /// Positive if b is counter-clockwise from a: (1, 0) and (0, 1) give 1.
    /// </summary>
    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
