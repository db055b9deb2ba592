/*
 * Pins the numbers a seed produces and how many numbers each random method takes from the shared
 * generator. MathHelper keeps that generator in static state, so each check seeds it first.
 * CountDraws compares it with a second SubtractiveRandom that has the same seed.
 */
using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>Replays repeat a battle by drawing the same random numbers, so these sequences must never change.</summary>
public sealed class MathHelperTests
{
    /// <summary>
    /// The sign of a seed is ignored, so 1 and -1 agree. int.MinValue has no positive counterpart
    /// in an int and gives the same number as 0.
    /// </summary>
    [Theory]
    [InlineData(0, 1559595546)]
    [InlineData(1, 534011718)]
    [InlineData(-1, 534011718)]
    [InlineData(42, 1434747710)]
    [InlineData(int.MinValue, 1559595546)]
    public void RandomSequenceDependsOnItsSeed(int seed, int firstNumber) =>
        Assert.Equal(firstNumber, new SubtractiveRandom(seed).Next());

    [Fact]
    public void SharedGeneratorRepeatsTheRecordedNumbers()
    {
        MathHelper.InitRandom(12345);
        Assert.Equal([1, 1, 5, 4, 5, 5, 1, 5, 2, 4], DrawNumbers(10, static () => MathHelper.RandomRange(1, 6)));
        MathHelper.InitRandom(12345);
        Assert.Equal([0.566f, 0.570f, 1.275f, 1.011f], DrawNumbers(4, static () => MathHelper.RandomRange(0.5f, 1.5f)));
    }

    [Fact]
    public void RandomMethodsDrawAFixedCountOfNumbers()
    {
        // Replays expect each method to draw exactly this many numbers.
        Assert.Equal(1, CountDraws(static () => Assert.Equal(1, MathHelper.RandomRange(1, 1))));
        Assert.Equal(1, CountDraws(static () => MathHelper.RandomBool()));
        Assert.Equal(1, CountDraws(static () => Assert.Equal(0, MathHelper.AverageRandom(0, 0))));
        Assert.Equal(2, CountDraws(static () => Assert.InRange(MathHelper.RandomNormal(-4, 4, 40, 1), -4, 4)));
        // A range wider than int.MaxValue takes two numbers. The upper bound is inclusive, so
        // int.MaxValue itself is refused below: one more would overflow.
        Assert.Equal(2, CountDraws(static () => MathHelper.RandomRange(int.MinValue, int.MaxValue - 1)));
        Assert.Throws<ArgumentOutOfRangeException>(static () => MathHelper.RandomRange(0, int.MaxValue));
        Assert.Throws<InvalidOperationException>(static () => MathHelper.RandExp(-1));
    }

    private static List<T> DrawNumbers<T>(int count, Func<T> drawNumber) =>
        [.. Enumerable.Range(0, count).Select(_ => drawNumber())];

    private static int CountDraws(Action drawNumbers)
    {
        const int seed = 7;
        MathHelper.InitRandom(seed);
        drawNumbers();
        var next = MathHelper.RandomRange(0, int.MaxValue - 1);
        var sequence = new SubtractiveRandom(seed);
        // The predicate draws one number per test. After two draws, for example, next equals the
        // third number, found at index 2. With ten or more draws First finds no match and throws.
        return Enumerable.Range(0, 10).First(_ => sequence.Next(0, int.MaxValue) == next);
    }
}
