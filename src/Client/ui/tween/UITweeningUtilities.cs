/*
 * Turns an elapsed time into an eased progress. GetSample picks a function by the enum value and
 * calls it with start 0 and change 1, so the result is a plain fraction to apply to a range; the
 * public ease functions can also be called directly with a real start and change. Curve and Shake
 * go through AnimationCurve, which stretches the curve over the duration: with a curve of length 2
 * and a duration of 4, elapsed 1 reads it at 0.5. A missing curve and an unlisted enum value both
 * give 0. No state is kept between calls.
 */
using FleetEngine;

namespace UITweening;

/// <summary>Ease functions. Arguments: start value, change of the value, elapsed time and duration.</summary>
public static partial class UITweeningUtilities
{
    /// <summary>
    /// Returns the progress for an elapsed time, usually 0 to 1; some ease functions overshoot. With a duration of 0, the
    /// result is the end value.
    /// </summary>
    public static float GetSample(float elapsed, float duration, UITweeningEaseEnum ease, Curve? animationCurve) =>
        ease switch
        {
            UITweeningEaseEnum.Curve or UITweeningEaseEnum.Shake =>
                animationCurve is null ? 0f : AnimationCurve(animationCurve, elapsed, duration),
            UITweeningEaseEnum.Linear => Linear(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InCubic => EaseInCubic(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.OutCubic => EaseOutCubic(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InOutCubic => EaseInOutCubic(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InSine => EaseInSine(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.OutSine => EaseOutSine(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InOutSine => EaseInOutSine(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InExpo => EaseInExpo(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.OutExpo => EaseOutExpo(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InOutExpo => EaseInOutExpo(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InBack => EaseInBack(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.OutBack => EaseOutBack(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InOutBack => EaseInOutBack(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InQuintic => EaseInQuint(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.OutQuintic => EaseOutQuint(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InOutQuintic => EaseInOutQuint(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InQuartic => EaseInQuartic(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.OutQuartic => EaseOutQuartic(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InOutQuartic => EaseInOutQuartic(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InQuadratic => EaseInQuadratic(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.OutQuadratic => EaseOutQuadratic(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InOutQuadratic => EaseInOutQuadratic(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InCircular => EaseInCircular(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.OutCircular => EaseOutCircular(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InOutCircular => EaseInOutCircular(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InElastic => EaseInElastic(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.OutElastic => EaseOutElastic(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InOutElastic => EaseInOutElastic(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InBounce => EaseInBounce(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.OutBounce => EaseOutBounce(0f, 1f, elapsed, duration),
            UITweeningEaseEnum.InOutBounce => EaseInOutBounce(0f, 1f, elapsed, duration),
            _ => 0f,
        };

    /// <summary>Evaluates a curve of any length, scaled to the duration.</summary>
    public static float AnimationCurve(Curve curve, float elapsed, float duration) =>
        curve.Evaluate(duration == 0f ? 0f : elapsed * curve.Duration / duration);

    /// <summary>
    /// The change is the difference to the end value, not the end value itself: from 10 to 30 it is
    /// 20, and elapsed 3 of 4 gives 25. The share is not limited, so elapsed 5 of 4 gives 35.
    /// </summary>
    public static float Linear(float start, float change, float elapsed, float duration) =>
        start + change * Share(elapsed, duration);

    /// <summary>
    /// Treats a duration of 0 as already finished, which avoids a division by zero, and NaN when
    /// elapsed is 0 too. The result is not limited: it exceeds 1 after the duration and is negative
    /// for a negative elapsed time. GetClampedFraction builds on it and cuts off only the upper
    /// side, so negative times pass through there as well.
    /// </summary>
    private static float Share(float elapsed, float duration) => duration == 0f ? 1f : elapsed / duration;

    /// <summary>Elapsed fraction of the duration, limited to 1.</summary>
    private static float GetClampedFraction(float elapsed, float duration) => elapsed > duration ? 1f : Share(elapsed, duration);
}
