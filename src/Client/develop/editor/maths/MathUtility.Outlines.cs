using System.Numerics;
using FleetEngine;

namespace XPlay;

// The corners of shapes that stand around the origin; a matrix takes them to where they belong.
public static partial class MathUtility
{
    private static readonly int[] boxSurfaceIndex =
    [
        0, 1, 2, 3,
        4, 5, 6, 7,
        2, 6, 5, 3,
        0, 4, 7, 1,
        1, 7, 6, 2,
        0, 3, 5, 4,
    ];

    internal static ReadOnlySpan<int> BoxSurfaceIndex => boxSurfaceIndex;

    /// <summary>The eight corners of a box with edges this long: four above, then four below.</summary>
    public static Vector3[] CalcBoxVertex(Vector3 size) => CalcBoxVertex(size, Matrix4x4.Identity);

    public static Vector3[] CalcBoxVertex(Vector3 size, Matrix4x4 matrix)
    {
        var corners = new Vector3[8];
        CalcBoxVertex(size, matrix, corners);
        return corners;
    }

    /// <summary>The corners of each face of a box, four and four: above, below, -x, +x, -z, +z.</summary>
    public static int[] GetBoxSurfaceIndex() => [.. boxSurfaceIndex];

    public static Vector3[] CalcRectVertex(Vector2 size, Matrix4x4 matrix)
    {
        var (x, y) = (size.X / 2f, size.Y / 2f);
        Vector3[] corners = [new(-x, y, 0f), new(x, y, 0f), new(x, -y, 0f), new(-x, -y, 0f)];
        Place(corners, matrix);
        return corners;
    }

    /// <summary>Points of a circle, clockwise from +x.</summary>
    public static Vector3[] CalcCircleVertex(float radius, Matrix4x4 matrix, int subdivide)
    {
        var points = new Vector3[subdivide];
        CalcCircleVertex(radius, matrix, points);
        return points;
    }

    /// <summary>Points of an arc, anticlockwise. A whole turn is none, and shrinks to one point.</summary>
    /// <param name="radius">How far from the origin it is.</param>
    /// <param name="angle">How many degrees it covers.</param>
    /// <param name="rotation">Where its middle is, in degrees from +x.</param>
    /// <param name="matrix">Takes the points to where they belong.</param>
    /// <param name="hasCenter">The origin follows as the last point, for a slice.</param>
    /// <param name="subdivide">The steps of a whole circle.</param>
    public static Vector3[] CalcArcVertex(
        float radius, float angle, float rotation, Matrix4x4 matrix, bool hasCenter, int subdivide)
    {
        if (!(angle > 0f))
        {
            return [];
        }

        var (arc, middle) = (angle % 360f * Maths.DegreesToRadians, rotation % 360f * Maths.DegreesToRadians);
        var count = (int)(arc / PI2 * subdivide);
        count = count < 1 ? 3 : count;
        var points = new Vector3[count + (hasCenter ? 2 : 1)];
        for (var i = 0; i <= count; i++)
        {
            points[i] = OnCircle(radius, middle - arc / 2f + arc / count * i);
        }

        Place(points, matrix);
        return points;
    }

    /// <summary>
    /// Two half circles, upper and lower, whose ends are as far apart as the height asks for. It is at least a circle.
    /// </summary>
    public static Vector3[] CalcCapsuleVertex2D(float height, float radius, Matrix4x4 matrix, int subdivide)
    {
        var side = (MathF.Max(height, 2f * radius) - 2f * radius) / 2f;
        return [.. End(side, 90f), .. End(-side, -90f)];

        Vector3[] End(float middle, float rotation) => CalcArcVertex(radius, 180f, rotation,
            Matrix4x4.CreateTranslation(0f, middle, 0f) * matrix, hasCenter: false, subdivide);
    }

    /// <summary>One matrix for several, the first of which comes first.</summary>
    public static Matrix4x4 CombineMatrix4x4(params IEnumerable<Matrix4x4>? matrices) =>
        matrices?.Aggregate(Matrix4x4.Identity, static (all, next) => all * next) ?? Matrix4x4.Identity;

    /// <summary>The same for who has room for the corners.</summary>
    internal static void CalcBoxVertex(Vector3 size, Matrix4x4 matrix, Span<Vector3> corners)
    {
        var (x, y, z) = (size.X / 2f, size.Y / 2f, size.Z / 2f);
        ((ReadOnlySpan<Vector3>)
        [
            new(x, y, z), new(x, y, -z), new(-x, y, -z), new(-x, y, z),
            new(x, -y, z), new(-x, -y, z), new(-x, -y, -z), new(x, -y, -z),
        ]).CopyTo(corners);
        Place(corners, matrix);
    }

    /// <summary>The same for who has room for the points: as many as there is room for.</summary>
    internal static void CalcCircleVertex(float radius, Matrix4x4 matrix, Span<Vector3> points)
    {
        for (var i = 0; i < points.Length; i++)
        {
            points[i] = OnCircle(radius, PI2 - PI2 / points.Length * i);
        }

        Place(points, matrix);
    }

    internal static void Place(Span<Vector3> points, Matrix4x4 matrix)
    {
        foreach (ref var point in points)
        {
            point = Vector3.Transform(point, matrix);
        }
    }

    private static Vector3 OnCircle(float radius, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new Vector3(radius * cos, radius * sin, 0f);
    }
}
