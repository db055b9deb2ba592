using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>Numbers from one range to another, comparisons with some tolerance, and the outlines of shapes.</summary>
public static partial class MathUtility
{
    public const float FEpsilon = 0.000001f;
    public const float PI = MathF.PI;
    public const float PI2 = MathF.Tau;

    /// <summary>Takes a place in one range to the same place in another; what lies beside it goes to the ends.</summary>
    public static float Remap(float value, float fromMin, float fromMax, float toMin, float toMax) =>
        toMin + Remap01(value, fromMin, fromMax) * (toMax - toMin);

    /// <summary>The same in whole numbers; halves go to the even one.</summary>
    public static int Remap(int value, int fromMin, int fromMax, int toMin, int toMax)
    {
        var (way, length, range) = ((double)value - fromMin, (double)fromMax - fromMin, (double)toMax - toMin);
        var share = way == 0 ? 0 : way / length;

        // Divided last: a share of its own is seldom exact, and makes more or less of a half.
        return (int)(toMin + (share <= 0 ? 0 : share >= 1 ? range : Math.Round(way * range / length)));
    }

    /// <summary>How far into the range a value is. The one place in a range without length is its beginning.</summary>
    public static float Remap01(float value, float fromMin, float fromMax) =>
        value == fromMin ? 0f : Maths.Clamp01((value - fromMin) / (fromMax - fromMin));

    /// <summary>The end of the range that a value is nearer to: 0 or 1.</summary>
    public static int Remap01(int value, int fromMin, int fromMax) => Remap(value, fromMin, fromMax, 0, 1);

    /// <summary>How fast a jump must begin to get so high.</summary>
    public static float JumpSpeed(float gravity, float height) => MathF.Sqrt(MathF.Abs(gravity) * 2f * height);

    public static bool FEqualZero(float value) => MathF.Abs(value) < FEpsilon;

    public static bool FEqualZero(Vector2 value) => FEqualZero(value.X) && FEqualZero(value.Y);

    public static bool FEqualZero(Vector3 value) => FEqualZero(value.X) && FEqualZero(value.Y) && FEqualZero(value.Z);

    public static bool FEqual(float a, float b) => FEqualZero(a - b);

    /// <summary>The value without what rounding has left of a zero.</summary>
    public static float FFixed(float value) => FEqualZero(value) ? 0f : value;

    public static Vector2 FFixedV2(Vector2 value) => new(FFixed(value.X), FFixed(value.Y));

    public static Vector3 FFixedV3(Vector3 value) => new(FFixed(value.X), FFixed(value.Y), FFixed(value.Z));

    public static Vector3 FFixedV4(Vector4 value) => FFixedV3(value.AsVector3());
}
