namespace FleetEngine;

/// <summary>
/// Maths functions with identical results on every platform, for deterministic battles and reproducible content builds.
/// <see cref="MathF"/> uses the system's C library, and each library rounds differently. Computing in double precision and
/// rounding once avoids the difference.
/// </summary>
public static class PortableMath
{
    public static float Sin(float radians) => (float)Math.Sin(radians);

    public static (float Sin, float Cos) SinCos(float radians)
    {
        var (sin, cos) = Math.SinCos(radians);
        return ((float)sin, (float)cos);
    }

    public static float Tan(float radians) => (float)Math.Tan(radians);

    public static float Asin(float sin) => (float)Math.Asin(sin);

    public static float Acos(float cos) => (float)Math.Acos(cos);

    public static float Atan2(float y, float x) => (float)Math.Atan2(y, x);

    public static float Cbrt(float value) => (float)Math.Cbrt(value);

    public static float Tanh(float value) => (float)Math.Tanh(value);

    public static float Exp(float power) => (float)Math.Exp(power);

    public static float Pow(float value, float power) => (float)Math.Pow(value, power);
}
