namespace Orv;

/// <summary>Random numbers that no replay needs, from a generator of their own.</summary>
public static class RandomHelper
{
    private static readonly SubtractiveRandom random = new(Guid.NewGuid().GetHashCode());

    /// <summary>Draws a number below 2^31 - 1.</summary>
    public static uint RandUInt32() => (uint)random.Next();
}
