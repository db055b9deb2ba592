/*
 * Answers ray and closest-point queries for a triangle given by its corners; the two methods are
 * independent and keep no state.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Geometry of a single triangle.</summary>
internal static class Triangle
{
    /// <summary>
    /// Intersects a ray with the triangle, from either side. The distance is in multiples of the direction's length.
    /// </summary>
    public static bool Raycast(
        Vector3 origin, Vector3 direction, Vector3 a, Vector3 b, Vector3 c, out float distance)
    {
        distance = 0f;
        Vector3 ab = b - a, ac = c - a;
        var cross = Vector3.Cross(direction, ac);
        var determinant = Vector3.Dot(ab, cross);
        // Zero means that the ray runs parallel to the plane or the triangle has no area, so there
        // is no single intersection to divide out.
        if (determinant == 0f)
        {
            return false;
        }

        var inverse = 1f / determinant;
        var offset = origin - a;
        var u = Vector3.Dot(offset, cross) * inverse;
        // The hit point is a + u * ab + v * ac. The negated pattern also rejects NaN.
        if (u is not (>= 0f and <= 1f))
        {
            return false;
        }

        var upright = Vector3.Cross(offset, ab);
        var v = Vector3.Dot(direction, upright) * inverse;
        distance = Vector3.Dot(ac, upright) * inverse;
        return v >= 0f && u + v <= 1f && distance >= 0f;
    }

    public static Vector3 ClosestPoint(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        // If the point's projection lies inside all three edges, it is the closest point;
        // otherwise, or without any area, the closest point is on an edge. Either corner order
        // works, because the normal flips with it.
        if (normal.LengthSquared() > 0f && IsLeftOf(a, b) && IsLeftOf(b, c) && IsLeftOf(c, a))
        {
            return point - normal * (Vector3.Dot(point - a, normal) / normal.LengthSquared());
        }

        return GetNearer(GetNearer(ClosestPointOnEdge(a, b), ClosestPointOnEdge(b, c)), ClosestPointOnEdge(c, a));

        bool IsLeftOf(Vector3 from, Vector3 to) =>
            Vector3.Dot(Vector3.Cross(to - from, point - from), normal) >= 0f;

        Vector3 ClosestPointOnEdge(Vector3 from, Vector3 to)
        {
            var edge = to - from;
            var length = edge.LengthSquared();
            // For an edge from the origin to (4, 0, 0), the point (6, 1, 0) gives 24 / 16 = 1.5,
            // clamped to 1, which is the edge's end.
            return length == 0f ? from : from + edge * Maths.Clamp01(Vector3.Dot(point - from, edge) / length);
        }

        Vector3 GetNearer(Vector3 first, Vector3 second) =>
            Vector3.DistanceSquared(first, point) <= Vector3.DistanceSquared(second, point) ? first : second;
    }
}
