/*
 * Turns a polygon into triangles by cutting off one corner at a time until two are left.
 * GetTriangles keeps the indices of the uncut corners in a list in counter-clockwise order, which
 * the tests in IsEar and IsInside depend on. IsEar decides whether a corner can go, and both it
 * and GetArea rest on the sign of Cross.
 */
using System.Numerics;

namespace FleetClient;

/// <summary>Triangulates the outline of an area by ear clipping.</summary>
internal static class AreaShape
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

        List<int> left = [.. Enumerable.Range(0, points.Length)];
        if (GetArea(points) <= 0f)
        {
            left.Reverse();
        }

        var triangles = new List<int>();
        // Starting at the last position makes position 0 the first corner tested. A
        // counter-clockwise square gives 1, 0, 3 and then 3, 2, 1.
        var (at, misses) = (left.Count - 1, 0);
        while (left.Count > 2 && misses <= left.Count * 2)
        {
            var before = at < left.Count ? at : 0;
            at = (before + 1) % left.Count;
            var after = (at + 1) % left.Count;
            if (!IsEar(points, left, before, at, after))
            {
                misses++;
                continue;
            }

            triangles.AddRange([left[after], left[at], left[before]]);
            left.RemoveAt(at);
            misses = 0;
        }

        return [.. triangles];
    }

    /// <summary>Signed area; negative if the corners are in clockwise order.</summary>
    private static float GetArea(Vector2[] points)
    {
        var area = 0f;
        var last = points[^1];
        foreach (var point in points)
        {
            area += Cross(last, point);
            last = point;
        }

        return area / 2f;
    }

    private static bool IsEar(Vector2[] points, List<int> left, int before, int at, int after)
    {
        var (a, b, c) = (points[left[before]], points[left[at]], points[left[after]]);
        // Rejects reflex and straight corners, since no positive float is smaller than Epsilon.
        if (Cross(b - a, c - a) < float.Epsilon)
        {
            return false;
        }

        for (var i = 0; i < left.Count; i++)
        {
            if (i != before && i != at && i != after && IsInside(a, b, c, points[left[i]]))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>
    /// Expects a, b and c counter-clockwise; a point on an edge counts as inside.
    /// </summary>
    private static bool IsInside(Vector2 a, Vector2 b, Vector2 c, Vector2 point) =>
        Cross(b - a, point - a) >= 0f && Cross(c - b, point - b) >= 0f && Cross(a - c, point - c) >= 0f;

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
