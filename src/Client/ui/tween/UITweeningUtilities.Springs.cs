namespace UITweening;

/// <summary>Elastic and bouncing ease functions.</summary>
public static partial class UITweeningUtilities
{
    public static float EaseInElastic(float start, float end, float curTime, float duration)
    {
        var t = Share(curTime, duration);
        return start + end * (t is 0f or 1f ? t : Double(t - 1f) * Swing(t - 1f, 0.3f));
    }

    public static float EaseOutElastic(float start, float end, float curTime, float duration)
    {
        var t = Share(curTime, duration);
        return start + end * (t is 0f or 1f ? t : 1f - Double(-t) * Swing(t, 0.3f));
    }

    public static float EaseInOutElastic(float start, float end, float curTime, float duration)
    {
        var t = Share(curTime, duration);
        var w = 2f * t - 1f;
        return start + end * (t is 0f or 1f ? t
            : w < 0f ? Double(w) * Swing(w, 0.45f) / 2f
            : 1f - Double(-w) * Swing(w, 0.45f) / 2f);
    }

    public static float EaseInBounce(float start, float end, float curTime, float duration) =>
        start + end * (1f - Bounce(1f - Share(curTime, duration)));

    public static float EaseOutBounce(float start, float end, float curTime, float duration) =>
        start + end * Bounce(Share(curTime, duration));

    public static float EaseInOutBounce(float start, float end, float curTime, float duration)
    {
        var u = 2f * Share(curTime, duration);
        return start + end * (u < 1f ? (1f - Bounce(1f - u)) / 2f : Bounce(u - 1f) / 2f + 0.5f);
    }

    private static float Swing(float t, float period) => MathF.Cos(t * (MathF.Tau / period));

    /// <summary>Path of a bouncing ball: four arcs of decreasing height.</summary>
    private static float Bounce(float t) => t switch
    {
        < 1f / 2.75f => Arc(t, 0f, 0f),
        < 2f / 2.75f => Arc(t, 1.5f / 2.75f, 0.75f),
        < 2.5f / 2.75f => Arc(t, 2.25f / 2.75f, 0.9375f),
        _ => Arc(t, 2.625f / 2.75f, 0.984375f),
    };

    private static float Arc(float t, float middle, float height) => 7.5625f * (t - middle) * (t - middle) + height;
}
