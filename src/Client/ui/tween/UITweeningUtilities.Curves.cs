namespace UITweening;

/// <summary>Sine, circular, exponential and "back" ease functions.</summary>
public static partial class UITweeningUtilities
{
    private const float BackBy = 1.70158f;
    private const float BackByHalf = 2.5949094f;

    public static float EaseInSine(float start, float end, float curTime, float duration) =>
        start + end * (1f - MathF.Cos(Share(curTime, duration) * (MathF.PI / 2f)));

    public static float EaseOutSine(float start, float end, float curTime, float duration) =>
        start + end * MathF.Sin(Share(curTime, duration) * (MathF.PI / 2f));

    public static float EaseInOutSine(float start, float end, float curTime, float duration) =>
        start + end * (-(MathF.Cos(Share(curTime, duration) * MathF.PI) - 1f) / 2f);

    public static float EaseInExpo(float start, float end, float curTime, float duration) =>
        start + end * Double(Share(curTime, duration) - 1f);

    public static float EaseOutExpo(float start, float end, float curTime, float duration) =>
        start + end * (1f - Double(-Share(curTime, duration)));

    public static float EaseInOutExpo(float start, float end, float curTime, float duration)
    {
        var w = 2f * Share(curTime, duration) - 1f;
        return start + end * (w < 0f ? Double(w) / 2f : (2f - Double(-w)) / 2f);
    }

    public static float EaseInCircular(float start, float end, float curTime, float duration) =>
        start + end * (1f - Circle(HeldShare(curTime, duration)));

    public static float EaseOutCircular(float start, float end, float curTime, float duration) =>
        start + end * Circle(HeldShare(curTime, duration) - 1f);

    public static float EaseInOutCircular(float start, float end, float curTime, float duration)
    {
        var u = 2f * HeldShare(curTime, duration);
        return start + end * (u < 1f ? (1f - Circle(u)) / 2f : (Circle(u - 2f) + 1f) / 2f);
    }

    public static float EaseInBack(float start, float end, float curTime, float duration) =>
        start + end * Back(Share(curTime, duration), BackBy);

    public static float EaseOutBack(float start, float end, float curTime, float duration) =>
        start + end * (1f - Back(1f - Share(curTime, duration), BackBy));

    public static float EaseInOutBack(float start, float end, float curTime, float duration)
    {
        var u = 2f * Share(curTime, duration);
        return start + end * (u < 1f ? Back(u, BackByHalf) / 2f : 1f - Back(2f - u, BackByHalf) / 2f);
    }

    /// <summary>Exponential growth: 2 to the power of 10 per unit.</summary>
    private static float Double(float units) => MathF.Pow(2f, 10f * units);

    private static float Circle(float x) => MathF.Sqrt(1f - x * x);

    /// <summary>
    /// Moves backwards before moving forwards: by a tenth of the distance with <see cref="BackBy"/>, by a fifth with
    /// <see cref="BackByHalf"/>.
    /// </summary>
    private static float Back(float t, float by) => t * t * ((by + 1f) * t - by);
}
