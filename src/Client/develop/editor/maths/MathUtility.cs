using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>Range conversion, comparisons with tolerance, and vertices of shapes.</summary>
public static class MathUtility
{
    public const float FEpsilon = 0.000001f;
    public const float PI = MathF.PI;
    public const float PI2 = MathF.Tau;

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

    /// <summary>Maps a value linearly from one range to another. Values outside the range are clamped.</summary>
    public static float Remap(float value, float fromMin, float fromMax, float toMin, float toMax) =>
        toMin + Remap01(value, fromMin, fromMax) * (toMax - toMin);

    /// <summary>
    /// Maps an integer linearly from one range to another. Rounds to the nearest integer, and halves to the even one.
    /// </summary>
    public static int Remap(int value, int fromMin, int fromMax, int toMin, int toMax)
    {
        var (offset, length, range) = ((double)value - fromMin, (double)fromMax - fromMin, (double)toMax - toMin);
        var fraction = offset == 0 ? 0 : offset / length;

        // Divide last: an intermediate fraction would be inexact and round halves wrongly.
        return (int)(toMin + (fraction <= 0 ? 0 : fraction >= 1 ? range : Math.Round(offset * range / length)));
    }

    /// <summary>Position of a value in a range, from 0 to 1. 0 if the range is empty and equals the value.</summary>
    public static float Remap01(float value, float fromMin, float fromMax) =>
        value == fromMin ? 0f : Maths.Clamp01((value - fromMin) / (fromMax - fromMin));

    /// <summary>Returns 0 or 1 for the nearer end of the range.</summary>
    public static int Remap01(int value, int fromMin, int fromMax) => Remap(value, fromMin, fromMax, 0, 1);

    /// <summary>Initial speed needed to jump to a height.</summary>
    public static float JumpSpeed(float gravity, float height) => MathF.Sqrt(MathF.Abs(gravity) * 2f * height);

    public static bool FEqualZero(float value) => MathF.Abs(value) < FEpsilon;

    public static bool FEqualZero(Vector2 value) => FEqualZero(value.X) && FEqualZero(value.Y);

    public static bool FEqualZero(Vector3 value) => FEqualZero(value.X) && FEqualZero(value.Y) && FEqualZero(value.Z);

    public static bool FEqual(float a, float b) => FEqualZero(a - b);

    /// <summary>Returns 0 if the value is almost 0.</summary>
    public static float FFixed(float value) => FEqualZero(value) ? 0f : value;

    public static Vector2 FFixedV2(Vector2 value) => new(FFixed(value.X), FFixed(value.Y));

    public static Vector3 FFixedV3(Vector3 value) => new(FFixed(value.X), FFixed(value.Y), FFixed(value.Z));

    public static Vector3 FFixedV4(Vector4 value) => FFixedV3(value.AsVector3());

    /// <summary>The eight corners of a box: four at the top, then four at the bottom.</summary>
    public static Vector3[] CalcBoxVertex(Vector3 size) => CalcBoxVertex(size, Matrix4x4.Identity);

    public static Vector3[] CalcBoxVertex(Vector3 size, Matrix4x4 matrix)
    {
        var corners = new Vector3[8];
        CalcBoxVertex(size, matrix, corners);
        return corners;
    }

    /// <summary>Corner indices of a box's faces, four per face: top, bottom, -x, +x, -z, +z.</summary>
    public static int[] GetBoxSurfaceIndex() => [.. boxSurfaceIndex];

    public static Vector3[] CalcRectVertex(Vector2 size, Matrix4x4 matrix)
    {
        var (x, y) = (size.X / 2f, size.Y / 2f);
        Vector3[] corners = [new(-x, y, 0f), new(x, y, 0f), new(x, -y, 0f), new(-x, -y, 0f)];
        TransformPoints(corners, matrix);
        return corners;
    }

    /// <summary>Points of a circle, clockwise from +x.</summary>
    public static Vector3[] CalcCircleVertex(float radius, Matrix4x4 matrix, int subdivide)
    {
        var points = new Vector3[subdivide];
        CalcCircleVertex(radius, matrix, points);
        return points;
    }

    /// <summary>
    /// Points of an arc, anticlockwise. An angle of 360 degrees is treated as 0 and results in a single point.
    /// </summary>
    /// <param name="angle">Length of the arc in degrees.</param>
    /// <param name="rotation">Direction of the arc's middle in degrees, from +x.</param>
    /// <param name="hasCenter">True to append the centre, for a circle sector.</param>
    /// <param name="subdivide">Number of segments of a full circle.</param>
    public static Vector3[] CalcArcVertex(
        float radius, float angle, float rotation, Matrix4x4 matrix, bool hasCenter, int subdivide)
    {
        if (!(angle > 0f))
        {
            return [];
        }

        var (arc, centerAngle) = (angle % 360f * Maths.DegreesToRadians, rotation % 360f * Maths.DegreesToRadians);
        var count = (int)(arc / PI2 * subdivide);
        count = count < 1 ? 3 : count;
        var points = new Vector3[count + (hasCenter ? 2 : 1)];
        for (var i = 0; i <= count; i++)
        {
            points[i] = GetCirclePoint(radius, centerAngle - arc / 2f + arc / count * i);
        }

        TransformPoints(points, matrix);
        return points;
    }

    /// <summary>
    /// Points of a flat capsule: the upper and the lower half circle. The height is at least twice the radius.
    /// </summary>
    public static Vector3[] CalcCapsuleVertex2D(float height, float radius, Matrix4x4 matrix, int subdivide)
    {
        var capOffset = (MathF.Max(height, 2f * radius) - 2f * radius) / 2f;
        return [.. CreateCap(capOffset, 90f), .. CreateCap(-capOffset, -90f)];

        Vector3[] CreateCap(float center, float rotation) => CalcArcVertex(radius, 180f, rotation,
            Matrix4x4.CreateTranslation(0f, center, 0f) * matrix, hasCenter: false, subdivide);
    }

    /// <summary>Multiplies matrices. The first one is applied first.</summary>
    public static Matrix4x4 CombineMatrix4x4(params IEnumerable<Matrix4x4>? matrices) =>
        matrices?.Aggregate(Matrix4x4.Identity, static (product, next) => product * next) ?? Matrix4x4.Identity;

    /// <summary>Writes the corners to a buffer.</summary>
    internal static void CalcBoxVertex(Vector3 size, Matrix4x4 matrix, Span<Vector3> corners)
    {
        var (x, y, z) = (size.X / 2f, size.Y / 2f, size.Z / 2f);
        ((ReadOnlySpan<Vector3>)
        [
            new(x, y, z), new(x, y, -z), new(-x, y, -z), new(-x, y, z),
            new(x, -y, z), new(-x, -y, z), new(-x, -y, -z), new(x, -y, -z),
        ]).CopyTo(corners);
        TransformPoints(corners, matrix);
    }

    /// <summary>Writes the points to a buffer, whose length determines their number.</summary>
    internal static void CalcCircleVertex(float radius, Matrix4x4 matrix, Span<Vector3> points)
    {
        for (var i = 0; i < points.Length; i++)
        {
            points[i] = GetCirclePoint(radius, PI2 - PI2 / points.Length * i);
        }

        TransformPoints(points, matrix);
    }

    internal static void TransformPoints(Span<Vector3> points, Matrix4x4 matrix)
    {
        foreach (ref var point in points)
        {
            point = Vector3.Transform(point, matrix);
        }
    }

    private static Vector3 GetCirclePoint(float radius, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new Vector3(radius * cos, radius * sin, 0f);
    }
}
