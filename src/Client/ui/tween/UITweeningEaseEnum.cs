/*
 * Selects the formula that UITweeningUtilities.GetSample applies to the elapsed time; a value with
 * no case there gives a progress of 0.
 */
using FleetClient;

namespace UITweening;

/// <summary>Ease functions of a tweener.</summary>
[Scripted]
public enum UITweeningEaseEnum
{
    Curve = 0,
    Linear = 1,
    InCubic = 2,
    OutCubic = 3,
    InOutCubic = 4,
    InSine = 5,
    OutSine = 6,
    InOutSine = 7,
    InExpo = 8,
    OutExpo = 9,
    InOutExpo = 10,
    InBack = 11,
    OutBack = 12,
    InOutBack = 13,
    InQuintic = 14,
    OutQuintic = 15,
    InOutQuintic = 16,
    InQuartic = 17,
    OutQuartic = 18,
    InOutQuartic = 19,
    InQuadratic = 20,
    OutQuadratic = 21,
    InOutQuadratic = 22,
    InCircular = 23,
    OutCircular = 24,
    InOutCircular = 25,
    InElastic = 26,
    OutElastic = 27,
    InOutElastic = 28,
    InBounce = 29,
    OutBounce = 30,
    InOutBounce = 31,
    /// <summary>
    /// Handled together with Curve: evaluates the curve passed to GetSample, and gives 0 if that is
    /// null.
    /// </summary>
    Shake = 32,
}
