namespace Orv;

/// <summary>Random numbers that replays don't depend on. Uses another generator than <see cref="MathHelper"/>.</summary>
public static class RandomHelper
{
    private static SubtractiveRandom random = new(Guid.NewGuid().GetHashCode());

    /// <summary>Sets the seed, for deterministic battles.</summary>
    public static void InitRandom(int seed) => random = new SubtractiveRandom(seed);

    /// <summary>Returns a random number from 0 to 2^31 - 2.</summary>
    public static uint RandUInt32() => (uint)random.Next();
}
