/*
 * Raises the elapsed share t of the duration to the second to fifth power and scales the change by
 * it. The "in" form is the plain power, "out" is the same curve turned around, and "in-out" uses u
 * = 2t to join a half-size "in" for u < 1 with a half-size "out". The cubic functions use Share
 * and continue past the duration, while the others stop at the end value because
 * GetClampedFraction limits t to 1.
 */
using System.Numerics;

namespace UITweening;

/// <summary>Polynomial ease functions.</summary>
public static partial class UITweeningUtilities
{
    public static float EaseInQuadratic(float start, float change, float elapsed, float duration)
    {
        var t = GetClampedFraction(elapsed, duration);
        return start + change * (t * t);
    }

    public static float EaseOutQuadratic(float start, float change, float elapsed, float duration)
    {
        // Without the limit, the parabola would turn back after t = 1: at t = 2 the progress would
        // be 0 again.
        var t = GetClampedFraction(elapsed, duration);
        return start + change * (-t * (t - 2f));
    }

    public static float EaseInOutQuadratic(float start, float change, float elapsed, float duration)
    {
        // At t = 0.75, u is 1.5 and the second branch gives -(0.5 * -1.5 - 1) / 2 = 0.875.
        var u = 2f * GetClampedFraction(elapsed, duration);
        return start + change * (u < 1f ? u * u / 2f : -((u - 1f) * (u - 3f) - 1f) / 2f);
    }

    public static float EaseInCubic(float start, float change, float elapsed, float duration) =>
        start + change * Cube(Share(elapsed, duration));

    public static float EaseOutCubic(float start, float change, float elapsed, float duration) =>
        start + change * OutCubic(elapsed, duration);

    /// <summary>
    /// One progress scales all three components, so the path is a straight line.
    /// </summary>
    public static Vector3 EaseOutCubic(Vector3 start, Vector3 change, float elapsed, float duration) =>
        start + change * OutCubic(elapsed, duration);

    public static float EaseInOutCubic(float start, float change, float elapsed, float duration) =>
        start + change * InOutCubic(elapsed, duration);

    public static Vector3 EaseInOutCubic(Vector3 start, Vector3 change, float elapsed, float duration) =>
        start + change * InOutCubic(elapsed, duration);

    public static float EaseInQuartic(float start, float change, float elapsed, float duration) =>
        start + change * Pow4(GetClampedFraction(elapsed, duration));

    /// <summary>
    /// The fourth power loses the sign of t - 1, so it is subtracted from 1; the fifth power in
    /// EaseOutQuint keeps the sign and is added.
    /// </summary>
    public static float EaseOutQuartic(float start, float change, float elapsed, float duration) =>
        start + change * (1f - Pow4(GetClampedFraction(elapsed, duration) - 1f));

    public static float EaseInOutQuartic(float start, float change, float elapsed, float duration)
    {
        var u = 2f * GetClampedFraction(elapsed, duration);
        return start + change * (u < 1f ? Pow4(u) / 2f : -(Pow4(u - 2f) - 2f) / 2f);
    }

    public static float EaseInQuint(float start, float change, float elapsed, float duration) =>
        start + change * Pow5(GetClampedFraction(elapsed, duration));

    public static float EaseOutQuint(float start, float change, float elapsed, float duration) =>
        start + change * (Pow5(GetClampedFraction(elapsed, duration) - 1f) + 1f);

    public static float EaseInOutQuint(float start, float change, float elapsed, float duration)
    {
        var u = 2f * GetClampedFraction(elapsed, duration);
        return start + change * (u < 1f ? Pow5(u) / 2f : (Pow5(u - 2f) + 2f) / 2f);
    }

    private static float OutCubic(float elapsed, float duration) => Cube(Share(elapsed, duration) - 1f) + 1f;

    private static float InOutCubic(float elapsed, float duration)
    {
        // At t = 0.75, u is 1.5 and the result is ((-0.5)^3 + 2) / 2 = 0.9375.
        var u = 2f * Share(elapsed, duration);
        return u < 1f ? Cube(u) / 2f : (Cube(u - 2f) + 2f) / 2f;
    }

    private static float Cube(float value) => value * value * value;

    private static float Pow4(float value) => value * value * (value * value);

    private static float Pow5(float value) => Pow4(value) * value;
}
