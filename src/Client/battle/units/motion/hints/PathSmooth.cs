using System.Numerics;

namespace FleetClient;

/// <summary>Interpolates a smooth curve through points.</summary>
public static class PathSmooth
{
    /// <summary>Fills the result with points of a smooth curve through the given ones. Needs at least two points.</summary>
    public static void SmoothPoint(List<Vector3> points, Span<Vector3> result)
    {
        var lastIndex = points.Count - 1;
        for (var i = 0; i < result.Length; i++)
        {
            var curvePosition = lastIndex * (i + 1f) / result.Length;
            var startIndex = Math.Min((int)curvePosition, lastIndex - 1);
            var (start, end) = (points[startIndex], points[startIndex + 1]);
            var startSlope = (end - points[Math.Max(startIndex - 1, 0)]) / 2f;
            var endSlope = (points[Math.Min(startIndex + 2, lastIndex)] - start) / 2f;
            result[i] = Blend(start, end, startSlope, endSlope, curvePosition - startIndex);
        }
    }

    private static Vector3 Blend(Vector3 start, Vector3 end, Vector3 startSlope, Vector3 endSlope, float u)
    {
        var (u2, u3) = (u * u, u * u * u);
        return start * (2 * u3 - 3 * u2 + 1) + end * (3 * u2 - 2 * u3)
            + startSlope * (u3 - 2 * u2 + u) + endSlope * (u3 - u2);
    }
}
