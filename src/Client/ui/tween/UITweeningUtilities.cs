using FleetEngine;

namespace UITweening;

/// <summary>Ease functions. Arguments: start value, change of the value, elapsed time and duration.</summary>
public static partial class UITweeningUtilities
{
    /// <summary>
    /// Returns the progress for an elapsed time, usually 0 to 1; some ease functions overshoot. With a duration of 0, the
    /// result is the end value.
    /// </summary>
    public static float GetSample(float curDuration, float duration, UITweeningEaseEnum ease, Curve? animationCurve) =>
        ease switch
        {
            UITweeningEaseEnum.Curve or UITweeningEaseEnum.Shake =>
                animationCurve is null ? 0f : AnimationCurve(animationCurve, curDuration, duration),
            UITweeningEaseEnum.Linear => Linear(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InCubic => EaseInCubic(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.OutCubic => EaseOutCubic(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InOutCubic => EaseInOutCubic(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InSine => EaseInSine(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.OutSine => EaseOutSine(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InOutSine => EaseInOutSine(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InExpo => EaseInExpo(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.OutExpo => EaseOutExpo(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InOutExpo => EaseInOutExpo(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InBack => EaseInBack(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.OutBack => EaseOutBack(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InOutBack => EaseInOutBack(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InQuintic => EaseInQuint(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.OutQuintic => EaseOutQuint(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InOutQuintic => EaseInOutQuint(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InQuartic => EaseInQuartic(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.OutQuartic => EaseOutQuartic(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InOutQuartic => EaseInOutQuartic(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InQuadratic => EaseInQuadratic(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.OutQuadratic => EaseOutQuadratic(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InOutQuadratic => EaseInOutQuadratic(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InCircular => EaseInCircular(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.OutCircular => EaseOutCircular(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InOutCircular => EaseInOutCircular(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InElastic => EaseInElastic(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.OutElastic => EaseOutElastic(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InOutElastic => EaseInOutElastic(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InBounce => EaseInBounce(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.OutBounce => EaseOutBounce(0f, 1f, curDuration, duration),
            UITweeningEaseEnum.InOutBounce => EaseInOutBounce(0f, 1f, curDuration, duration),
            _ => 0f,
        };

    /// <summary>Evaluates a curve of any length, scaled to the duration.</summary>
    public static float AnimationCurve(Curve curve, float curTime, float duration) =>
        curve.Evaluate(duration == 0f ? 0f : curTime * curve.Duration / duration);

    public static float Linear(float start, float end, float curTime, float duration) =>
        start + end * Share(curTime, duration);

    private static float Share(float curTime, float duration) => duration == 0f ? 1f : curTime / duration;

    /// <summary>Elapsed fraction of the duration, limited to 1.</summary>
    private static float HeldShare(float curTime, float duration) => curTime > duration ? 1f : Share(curTime, duration);
}
