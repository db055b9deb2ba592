/*
 * Checks the easing curves by calling UITweeningUtilities.GetSample with an elapsed time, a
 * duration, an ease and an optional curve. One test compares known values at three points, and the
 * other checks the two ends and a zero duration for the whole enum.
 */
using FleetEngine;
using UITweening;

namespace FleetClient.Tests;

public sealed class EaseTests
{
    [Theory]
    [InlineData(UITweeningEaseEnum.Linear, 0.25, 0.5, 0.75)]
    [InlineData(UITweeningEaseEnum.InCubic, 0.015625, 0.125, 0.421875)]
    [InlineData(UITweeningEaseEnum.OutCubic, 0.578125, 0.875, 0.984375)]
    [InlineData(UITweeningEaseEnum.InOutCubic, 0.0625, 0.5, 0.9375)]
    [InlineData(UITweeningEaseEnum.InOutSine, 0.146447, 0.5, 0.853553)]
    [InlineData(UITweeningEaseEnum.InExpo, 0.005524, 0.03125, 0.176777)]
    [InlineData(UITweeningEaseEnum.InOutExpo, 0.015625, 0.5, 0.984375)]
    [InlineData(UITweeningEaseEnum.InBack, -0.064137, -0.087698, 0.182590)]
    [InlineData(UITweeningEaseEnum.OutBack, 0.817410, 1.087698, 1.064137)]
    [InlineData(UITweeningEaseEnum.InOutBack, -0.099682, 0.5, 1.099682)]
    [InlineData(UITweeningEaseEnum.InOutQuintic, 0.015625, 0.5, 0.984375)]
    [InlineData(UITweeningEaseEnum.OutQuartic, 0.683594, 0.9375, 0.996094)]
    [InlineData(UITweeningEaseEnum.InOutQuadratic, 0.125, 0.5, 0.875)]
    [InlineData(UITweeningEaseEnum.OutCircular, 0.661438, 0.866025, 0.968246)]
    [InlineData(UITweeningEaseEnum.InElastic, -0.005524, -0.015625, 0.088388)]
    [InlineData(UITweeningEaseEnum.OutElastic, 0.911612, 1.015625, 1.005524)]
    [InlineData(UITweeningEaseEnum.InOutElastic, 0.011969, 0.5, 0.988031)]
    [InlineData(UITweeningEaseEnum.OutBounce, 0.472656, 0.765625, 0.972656)]
    [InlineData(UITweeningEaseEnum.InOutBounce, 0.117188, 0.5, 0.882813)]
    public void EasesHaveTheExpectedValues(
        UITweeningEaseEnum ease, double atQuarter, double atHalf, double atThreeQuarters)
    {
        // Half a second of two is a quarter of the way. The curve can be null because no listed
        // ease uses it, and the tolerance covers the six-decimal rounding above.
        Assert.Equal(atQuarter, UITweeningUtilities.GetSample(0.5f, 2f, ease, null), 5e-6);
        Assert.Equal(atHalf, UITweeningUtilities.GetSample(1f, 2f, ease, null), 5e-6);
        Assert.Equal(atThreeQuarters, UITweeningUtilities.GetSample(1.5f, 2f, ease, null), 5e-6);
    }

    [Fact]
    public void EveryEaseRunsFromZeroToOne()
    {
        // The curve lasts 5 while the tween lasts 3, so the sample must be scaled to the curve's
        // own length. Reading it at time 3 would give 0.6 instead of 1.
        var curve = Curve.Linear(0f, 0f, 5f, 1f);
        foreach (var ease in Enum.GetValues<UITweeningEaseEnum>())
        {
            // The tolerance leaves room for exponential formulas: 2 to the power of -10 is about
            // 0.00098, not exactly 0.
            Assert.Equal(0f, UITweeningUtilities.GetSample(0f, 3f, ease, curve), 1e-3f);
            Assert.Equal(1f, UITweeningUtilities.GetSample(3f, 3f, ease, curve), 1e-3f);
            // With no duration there is nothing to divide by, so eases count as finished and give
            // 1, except Curve and Shake, which give 0.
            Assert.Equal(
                ease is UITweeningEaseEnum.Curve or UITweeningEaseEnum.Shake ? 0f : 1f,
                UITweeningUtilities.GetSample(0f, 0f, ease, curve), 1e-3f);
        }
    }
}
