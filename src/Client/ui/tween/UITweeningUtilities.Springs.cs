/*
 * Eases with a decaying oscillation or with bounces. The elastic functions multiply Exponential by
 * Oscillate, and the bounce functions reuse one path, mirrored for "in" and halved for "in-out".
 * All of them take the unlimited Share, so times past the duration are not held at the end value.
 */
namespace UITweening;

/// <summary>Elastic and bouncing ease functions.</summary>
public static partial class UITweeningUtilities
{
    public static float EaseInElastic(float start, float change, float elapsed, float duration)
    {
        // The exponential only falls to 2^-10, so the exact ends are returned directly; otherwise
        // the value at t = 0 would be slightly off 0.
        var t = Share(elapsed, duration);
        return start + change * (t is 0f or 1f ? t : Exponential(t - 1f) * Oscillate(t - 1f, 0.3f));
    }

    public static float EaseOutElastic(float start, float change, float elapsed, float duration)
    {
        var t = Share(elapsed, duration);
        return start + change * (t is 0f or 1f ? t : 1f - Exponential(-t) * Oscillate(t, 0.3f));
    }

    public static float EaseInOutElastic(float start, float change, float elapsed, float duration)
    {
        var t = Share(elapsed, duration);
        var w = 2f * t - 1f;
        return start + change * (t is 0f or 1f ? t
            : w < 0f ? Exponential(w) * Oscillate(w, 0.45f) / 2f
            : 1f - Exponential(-w) * Oscillate(w, 0.45f) / 2f);
    }

    public static float EaseInBounce(float start, float change, float elapsed, float duration) =>
        start + change * (1f - Bounce(1f - Share(elapsed, duration)));

    public static float EaseOutBounce(float start, float change, float elapsed, float duration) =>
        start + change * Bounce(Share(elapsed, duration));

    public static float EaseInOutBounce(float start, float change, float elapsed, float duration)
    {
        var u = 2f * Share(elapsed, duration);
        return start + change * (u < 1f ? (1f - Bounce(1f - u)) / 2f : Bounce(u - 1f) / 2f + 0.5f);
    }

    private static float Oscillate(float t, float period) => MathF.Cos(t * (MathF.Tau / period));

    /// <summary>Path of a bouncing ball: four arcs of decreasing height.</summary>
    private static float Bounce(float t) => t switch
    {
        < 1f / 2.75f => Arc(t, 0f, 0f),
        < 2f / 2.75f => Arc(t, 1.5f / 2.75f, 0.75f),
        < 2.5f / 2.75f => Arc(t, 2.25f / 2.75f, 0.9375f),
        _ => Arc(t, 2.625f / 2.75f, 0.984375f),
    };

    /// <summary>
    /// 7.5625 is 2.75 squared, so neighbouring arcs meet at 1: at t = 2 / 2.75 the second gives
    /// 0.5^2 + 0.75 = 1.
    /// </summary>
    private static float Arc(float t, float center, float height) => 7.5625f * (t - center) * (t - center) + height;
}
