using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>
/// Maths functions of battles. Messages use 1/10000 and milliseconds, rounded up. Random numbers come from the framework's
/// generator, so that a replay gets the same ones.
/// </summary>
public static partial class BattleMathf
{
    private const float TenThousand = 10000f;
    private const float SecondsPerMillisecond = 0.001f;
    private const float MillisecondsPerSecond = 1000f;

    public static float ConvertFromTenThousand(int v) => v / TenThousand;

    public static int ConvertToTenThousand(float v) => CeilToInt(v * TenThousand);

    /// <summary>Returns true with a probability of p in 10001.</summary>
    public static bool CalProbabilityTenThousand(int p) => RandomRange(0, (int)TenThousand) < p;

    /// <summary>Random integer, both limits included.</summary>
    public static int RandomRange(int min, int max) => MathHelper.RandomRange(min, max);

    /// <summary>Random number with three decimals, both limits included.</summary>
    public static float RandomRange(float min, float max) => MathHelper.RandomRange(min, max);

    public static float Deg2Sin(float deg) => PortableMath.Sin(deg * Maths.DegreesToRadians);

    public static float Sin2Deg(float sin) => PortableMath.Asin(sin) * Maths.RadiansToDegrees;

    public static float MillisecondToSecond(long v) => v * SecondsPerMillisecond;

    public static int SecondToMillisecond(float v) => CeilToInt(v * MillisecondsPerSecond);

    public static int CeilToInt(float f) => Maths.ToInt(MathF.Ceiling(f));

    public static int FloorToInt(float f) => Maths.ToInt(MathF.Floor(f));

    public static float Min(float a, float b) => MathF.Min(a, b);

    /// <summary>Smallest value; 0 if there are none.</summary>
    public static float Min(params ReadOnlySpan<float> values)
    {
        var min = values.Length == 0 ? 0 : values[0];
        foreach (var value in values)
        {
            min = MathF.Min(min, value);
        }

        return min;
    }

    public static float Max(float a, float b) => MathF.Max(a, b);

    public static int Max(int a, int b) => Math.Max(a, b);

    /// <summary>If min is greater than max, returns min.</summary>
    public static int Clamp(int value, int min, int max) => value < min ? min : Math.Min(value, max);

    public static float Clamp(float value, float min, float max) => value < min ? min : MathF.Min(value, max);

    public static float Lerp(float a, float b, float t) => Maths.Lerp(a, b, t);

    public static float Sqrt(float f) => MathF.Sqrt(f);

    public static float Pow(float f, float p) => PortableMath.Pow(f, p);

    public static float Abs(float f) => MathF.Abs(f);

    /// <summary>Rotates towards the target angle by the shorter way, by at most the given number of degrees.</summary>
    public static float MoveTowardsAngle(float current, float target, float maxDelta)
    {
        var difference = Maths.WrapDegrees(target - current + 180) - 180;
        return MathF.Abs(difference) < maxDelta ? target : current + MathF.CopySign(maxDelta, difference);
    }

    /// <summary>Intersection of the line through the first two points with the segment between the last two.</summary>
    public static Vector2 Inter(Vector2 lineStart, Vector2 lineEnd, Vector2 segmentStart, Vector2 segmentEnd)
    {
        var (startDistance, endDistance) =
            (MathF.Abs(Cross(lineEnd - lineStart, segmentStart - lineStart)),
                MathF.Abs(Cross(lineEnd - lineStart, segmentEnd - lineStart)));
        return startDistance + endDistance > 0
            ? (segmentEnd * startDistance + segmentStart * endDistance) / (startDistance + endDistance) : segmentStart;
    }

    /// <summary>
    /// True if two segments intersect. Collinear segments always count as intersecting, even if they are apart.
    /// </summary>
    public static bool IsSegmentIntersectionWithSegment(
        Vector2 firstStart, Vector2 firstEnd, Vector2 secondStart, Vector2 secondEnd)
    {
        var (a, b, offset) = (firstEnd - firstStart, secondEnd - secondStart, secondStart - firstStart);
        if (Cross(a, b) is not 0 and var d)
        {
            return Cross(offset, b) / d is >= 0 and <= 1 && Cross(offset, a) / d is >= 0 and <= 1;
        }

        return Cross(a, offset) == 0;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
