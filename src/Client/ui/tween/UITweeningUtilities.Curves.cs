/*
 * Computes eased values as start + change * f(t), where f maps the elapsed share t of the duration
 * to a progress. The "out" variants mirror the "in" shape, and the "in-out" ones join two
 * half-size curves at a progress of 0.5. Sine, exponential and back take the unlimited Share, so
 * their formulas keep running past the duration; the circular ones need the limited fraction.
 */
namespace UITweening;

/// <summary>Sine, circular, exponential and "back" ease functions.</summary>
public static partial class UITweeningUtilities
{
    private const float BackOvershoot = 1.70158f;
    /// <summary>
    /// Larger than BackOvershoot because EaseInOutBack halves each part: a dip of 0.2 in Back
    /// becomes 0.1 of the whole change.
    /// </summary>
    private const float BackInOutOvershoot = 2.5949094f;

    public static float EaseInSine(float start, float change, float elapsed, float duration) =>
        start + change * (1f - MathF.Cos(Share(elapsed, duration) * (MathF.PI / 2f)));

    public static float EaseOutSine(float start, float change, float elapsed, float duration) =>
        start + change * MathF.Sin(Share(elapsed, duration) * (MathF.PI / 2f));

    public static float EaseInOutSine(float start, float change, float elapsed, float duration) =>
        start + change * (-(MathF.Cos(Share(elapsed, duration) * MathF.PI) - 1f) / 2f);

    public static float EaseInExpo(float start, float change, float elapsed, float duration) =>
        start + change * Exponential(Share(elapsed, duration) - 1f);

    public static float EaseOutExpo(float start, float change, float elapsed, float duration) =>
        start + change * (1f - Exponential(-Share(elapsed, duration)));

    public static float EaseInOutExpo(float start, float change, float elapsed, float duration)
    {
        // Runs from -1 to 1, and both branches meet at 0.5 when it is 0. At t = 0.25, w is -0.5
        // and the progress is 2^-5 / 2 = 0.015625.
        var w = 2f * Share(elapsed, duration) - 1f;
        return start + change * (w < 0f ? Exponential(w) / 2f : (2f - Exponential(-w)) / 2f);
    }

    public static float EaseInCircular(float start, float change, float elapsed, float duration) =>
        start + change * (1f - Circle(GetClampedFraction(elapsed, duration)));

    public static float EaseOutCircular(float start, float change, float elapsed, float duration) =>
        start + change * Circle(GetClampedFraction(elapsed, duration) - 1f);

    public static float EaseInOutCircular(float start, float change, float elapsed, float duration)
    {
        var u = 2f * GetClampedFraction(elapsed, duration);
        return start + change * (u < 1f ? (1f - Circle(u)) / 2f : (Circle(u - 2f) + 1f) / 2f);
    }

    public static float EaseInBack(float start, float change, float elapsed, float duration) =>
        start + change * Back(Share(elapsed, duration), BackOvershoot);

    /// <summary>
    /// Runs Back from its end and flips it, so the value passes the end by a tenth before settling.
    /// </summary>
    public static float EaseOutBack(float start, float change, float elapsed, float duration) =>
        start + change * (1f - Back(1f - Share(elapsed, duration), BackOvershoot));

    public static float EaseInOutBack(float start, float change, float elapsed, float duration)
    {
        var u = 2f * Share(elapsed, duration);
        return start + change * (u < 1f ? Back(u, BackInOutOvershoot) / 2f : 1f - Back(2f - u, BackInOutOvershoot) / 2f);
    }

    /// <summary>Exponential growth: 2 to the power of 10 per unit.</summary>
    private static float Exponential(float units) => MathF.Pow(2f, 10f * units);

    /// <summary>
    /// Needs x from -1 to 1: beyond that the root is of a negative number and gives NaN, which is
    /// why the callers limit t to 1.
    /// </summary>
    private static float Circle(float x) => MathF.Sqrt(1f - x * x);

    /// <summary>
    /// Moves backwards before moving forwards: by a tenth of the distance with <see cref="BackOvershoot"/>, by a fifth with
    /// <see cref="BackInOutOvershoot"/>.
    /// </summary>
    private static float Back(float t, float overshoot) => t * t * ((overshoot + 1f) * t - overshoot);
}
