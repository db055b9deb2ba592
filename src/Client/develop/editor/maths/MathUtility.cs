using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>Range conversion, comparisons with tolerance, and vertices of shapes.</summary>
public static partial class MathUtility
{
    public const float FEpsilon = 0.000001f;
    public const float PI = MathF.PI;
    public const float PI2 = MathF.Tau;

    /// <summary>Maps a value linearly from one range to another. Values outside the range are clamped.</summary>
    public static float Remap(float value, float fromMin, float fromMax, float toMin, float toMax) =>
        toMin + Remap01(value, fromMin, fromMax) * (toMax - toMin);

    /// <summary>
    /// Maps an integer linearly from one range to another. Rounds to the nearest integer, and halves to the even one.
    /// </summary>
    public static int Remap(int value, int fromMin, int fromMax, int toMin, int toMax)
    {
        var (way, length, range) = ((double)value - fromMin, (double)fromMax - fromMin, (double)toMax - toMin);
        var share = way == 0 ? 0 : way / length;

        // Divide last: an intermediate fraction would be inexact and round halves wrongly.
        return (int)(toMin + (share <= 0 ? 0 : share >= 1 ? range : Math.Round(way * range / length)));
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
}
