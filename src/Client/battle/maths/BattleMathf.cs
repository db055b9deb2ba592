using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>
/// How battles count: in ten-thousandths and milliseconds on the wire, rounded up from what the scene has. Chance comes
/// from the framework's generator, so that a recorded battle draws the same again.
/// </summary>
public static partial class BattleMathf
{
    private const float TenThousand = 10000f;
    private const float SecondsPerMillisecond = 0.001f;
    private const float MillisecondsPerSecond = 1000f;

    public static float ConvertFromTenThousand(int v) => v / TenThousand;

    public static int ConvertToTenThousand(float v) => CeilToInt(v * TenThousand);

    /// <summary>Draws whether something happens that does so this many times of 10001.</summary>
    public static bool CalProbabilityTenThousand(int p) => RandomRange(0, (int)TenThousand) < p;

    /// <summary>Draws a whole number; both ends are possible.</summary>
    public static int RandomRange(int min, int max) => MathHelper.RandomRange(min, max);

    /// <summary>Draws a number with three decimals; both ends are possible.</summary>
    public static float RandomRange(float min, float max) => MathHelper.RandomRange(min, max);

    public static float Deg2Sin(float deg) => PortableMath.Sin(deg * Maths.DegreesToRadians);

    public static float Sin2Deg(float sin) => PortableMath.Asin(sin) * Maths.RadiansToDegrees;

    public static float MillisecondToSecond(long v) => v * SecondsPerMillisecond;

    public static int SecondToMillisecond(float v) => CeilToInt(v * MillisecondsPerSecond);

    public static int CeilToInt(float f) => Maths.ToInt(MathF.Ceiling(f));

    public static int FloorToInt(float f) => Maths.ToInt(MathF.Floor(f));

    public static float Min(float a, float b) => MathF.Min(a, b);

    /// <summary>0 without values.</summary>
    public static float Min(params ReadOnlySpan<float> values)
    {
        var least = values.Length == 0 ? 0 : values[0];
        foreach (var value in values)
        {
            least = MathF.Min(least, value);
        }

        return least;
    }

    public static float Max(float a, float b) => MathF.Max(a, b);

    public static int Max(int a, int b) => Math.Max(a, b);

    /// <summary>The lower bound wins when the two cross.</summary>
    public static int Clamp(int value, int min, int max) => value < min ? min : Math.Min(value, max);

    public static float Clamp(float value, float min, float max) => value < min ? min : MathF.Min(value, max);

    public static float Lerp(float a, float b, float t) => Maths.Lerp(a, b, t);

    public static float Sqrt(float f) => MathF.Sqrt(f);

    public static float Pow(float f, float p) => PortableMath.Pow(f, p);

    public static float Abs(float f) => MathF.Abs(f);

    /// <summary>Turns by the shorter way, no farther than the last number says.</summary>
    public static float MoveTowardsAngle(float current, float target, float maxDelta)
    {
        var difference = Maths.WrapDegrees(target - current + 180) - 180;
        return MathF.Abs(difference) < maxDelta ? target : current + MathF.CopySign(maxDelta, difference);
    }

    /// <summary>Where the line through the first two points meets the way between the last two.</summary>
    public static Vector2 Inter(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4)
    {
        var (s1, s2) = (MathF.Abs(Cross(p2 - p1, p3 - p1)), MathF.Abs(Cross(p2 - p1, p4 - p1)));
        return s1 + s2 > 0 ? (p4 * s1 + p3 * s2) / (s1 + s2) : p3;
    }

    /// <summary>Whether two ways cross. Those on one line always do, even apart.</summary>
    public static bool IsSegmentIntersectionWithSegment(Vector2 a0, Vector2 a1, Vector2 b0, Vector2 b1)
    {
        var (a, b, between) = (a1 - a0, b1 - b0, b0 - a0);
        if (Cross(a, b) is not 0 and var d)
        {
            return Cross(between, b) / d is >= 0 and <= 1 && Cross(between, a) / d is >= 0 and <= 1;
        }

        return Cross(a, between) == 0;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
