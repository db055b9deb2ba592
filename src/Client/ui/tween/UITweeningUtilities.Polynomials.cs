using System.Numerics;

namespace UITweening;

/// <summary>Polynomial ease functions.</summary>
public static partial class UITweeningUtilities
{
    public static float EaseInQuadratic(float start, float end, float curTime, float duration)
    {
        var t = HeldShare(curTime, duration);
        return start + end * (t * t);
    }

    public static float EaseOutQuadratic(float start, float end, float curTime, float duration)
    {
        var t = HeldShare(curTime, duration);
        return start + end * (-t * (t - 2f));
    }

    public static float EaseInOutQuadratic(float start, float end, float curTime, float duration)
    {
        var u = 2f * HeldShare(curTime, duration);
        return start + end * (u < 1f ? u * u / 2f : -((u - 1f) * (u - 3f) - 1f) / 2f);
    }

    public static float EaseInCubic(float start, float end, float curTime, float duration) =>
        start + end * Cube(Share(curTime, duration));

    public static float EaseOutCubic(float start, float end, float curTime, float duration) =>
        start + end * OutCubic(curTime, duration);

    public static Vector3 EaseOutCubic(Vector3 start, Vector3 end, float curTime, float duration) =>
        start + end * OutCubic(curTime, duration);

    public static float EaseInOutCubic(float start, float end, float curTime, float duration) =>
        start + end * InOutCubic(curTime, duration);

    public static Vector3 EaseInOutCubic(Vector3 start, Vector3 end, float curTime, float duration) =>
        start + end * InOutCubic(curTime, duration);

    public static float EaseInQuartic(float start, float end, float curTime, float duration) =>
        start + end * Fourth(HeldShare(curTime, duration));

    public static float EaseOutQuartic(float start, float end, float curTime, float duration) =>
        start + end * (1f - Fourth(HeldShare(curTime, duration) - 1f));

    public static float EaseInOutQuartic(float start, float end, float curTime, float duration)
    {
        var u = 2f * HeldShare(curTime, duration);
        return start + end * (u < 1f ? Fourth(u) / 2f : -(Fourth(u - 2f) - 2f) / 2f);
    }

    public static float EaseInQuint(float start, float end, float curTime, float duration) =>
        start + end * Fifth(HeldShare(curTime, duration));

    public static float EaseOutQuint(float start, float end, float curTime, float duration) =>
        start + end * (Fifth(HeldShare(curTime, duration) - 1f) + 1f);

    public static float EaseInOutQuint(float start, float end, float curTime, float duration)
    {
        var u = 2f * HeldShare(curTime, duration);
        return start + end * (u < 1f ? Fifth(u) / 2f : (Fifth(u - 2f) + 2f) / 2f);
    }

    private static float OutCubic(float curTime, float duration) => Cube(Share(curTime, duration) - 1f) + 1f;

    private static float InOutCubic(float curTime, float duration)
    {
        var u = 2f * Share(curTime, duration);
        return u < 1f ? Cube(u) / 2f : (Cube(u - 2f) + 2f) / 2f;
    }

    private static float Cube(float value) => value * value * value;

    private static float Fourth(float value) => value * value * (value * value);

    private static float Fifth(float value) => Fourth(value) * value;
}
