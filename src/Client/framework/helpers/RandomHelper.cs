namespace Orv;

/// <summary>Random numbers that no replay needs, from a generator of their own.</summary>
public static class RandomHelper
{
    private static SubtractiveRandom random = new(Guid.NewGuid().GetHashCode());

    /// <summary>For battles that have to repeat.</summary>
    public static void InitRandom(int seed) => random = new SubtractiveRandom(seed);

    /// <summary>Draws a number below 2^31 - 1.</summary>
    public static uint RandUInt32() => (uint)random.Next();
}
