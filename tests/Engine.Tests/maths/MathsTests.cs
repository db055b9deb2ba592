/*
 * Checks the maths helpers against their conventions: angles in degrees, left-handed axes, and
 * defined results where a plain formula would divide by zero. The tests share no state. Rotated
 * vectors and recovered angles are compared within a tolerance, fallback results exactly.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class MathsTests
{
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(30, 40, 50)]
    [InlineData(350, 200, 100)]
    [InlineData(90, 25, 0)]
    [InlineData(270, 25, 0)]
    [InlineData(10, 180, 270)]
    public void EulerAnglesSurviveTheRoundTrip(float x, float y, float z)
    {
        // At a pitch of 90 or 270, yaw and roll turn about the same axis, so only their
        // combination can be recovered. The data has roll 0 there, so ToEuler must put the whole
        // turn in Y.
        var angles = Maths.ToEuler(Maths.Euler(x, y, z));
        Assert.Equal(x, angles.X, 0.05f);
        Assert.Equal(y, angles.Y, 0.05f);
        Assert.Equal(z, angles.Z, 0.05f);
    }

    [Fact]
    public void RotationsAreLeftHanded()
    {
        Assert.True(Vector3.Distance(Maths.Right, Vector3.Transform(Maths.Forward, Maths.Euler(0, 90, 0))) < 1e-5f);
        Assert.True(Vector3.Transform(Maths.Forward, Maths.Euler(30, 0, 0)).Y < 0);
        Assert.True(Vector3.Distance(
            Maths.Normalize(new Vector3(1, 2, 3)),
            Vector3.Transform(Maths.Forward, Maths.LookRotation(new Vector3(1, 2, 3)))) < 1e-5f);
        Assert.True(Vector3.Distance(
            Maths.Up, Vector3.Transform(Maths.Forward, Maths.LookRotation(Maths.Up, Maths.Up))) < 1e-5f);
    }

    [Fact]
    public void ZeroVectorsAndRotationsHaveDefinedResults()
    {
        Quaternion zeroRotation = default;
        var target = Maths.Euler(0, 90, 0);
        Assert.Equal(Vector3.Zero, Maths.Normalize(new Vector3(1e-6f)));
        Assert.Equal(0f, Maths.Angle(Vector3.Zero, Vector3.UnitX));
        Assert.Equal(Quaternion.Identity, Maths.LookRotation(Vector3.Zero));
        // A default quaternion is all zeros, not the identity, so there is no rotation to blend
        // from and the target comes back whole even at 0.1.
        Assert.Equal(target, Maths.Slerp(zeroRotation, target, 0.1f));
        Assert.Equal(target, Maths.Nlerp(zeroRotation, target, 0.1f));
        Assert.Equal(int.MinValue, Maths.ToInt(1f / 0f));
        Assert.Equal(-3, Maths.ToInt(-3.9f));
    }

    [Fact]
    public void CurvesHoldTheirEndsAndFollowTheirSlopes()
    {
        var curve = new Curve(new CurveKey(1, 0), new CurveKey(3, 10), new CurveKey(4, 2, float.PositiveInfinity));
        // The infinite slope of the last key makes a step: 3.9 still gives 10, and 2 holds from 4
        // on.
        Assert.Equal([0f, 0f, 5f, 10f, 10f, 2f], new[] { -1f, 1f, 2f, 3f, 3.9f, 9f }.Select(curve.Evaluate));
        Assert.Equal(2.5f, Curve.Linear(0, 0, 4, 10).Evaluate(1), 5);
    }

    [Fact]
    public void RandomSourceRepeatsFromSavedState()
    {
        var random = new RandomSource(7);
        var state = random.State;
        // ToArray draws the numbers before the state is restored; a lazy sequence would draw them
        // afterwards. The first bound is included and the second is not, even in reverse order, so
        // 3 and -2 give -1 to 3.
        var numbers = Enumerable.Range(0, 200).Select(_ => random.Range(3, -2)).ToArray();
        random.State = state;
        Assert.Equal(numbers, Enumerable.Range(0, 200).Select(_ => random.Range(3, -2)));
        Assert.Equal([-1, 0, 1, 2, 3], numbers.Distinct().Order());
        Assert.All(Enumerable.Range(0, 100), _ => Assert.InRange(random.Range(2f, 1f), 1f, 2f));
    }
}
