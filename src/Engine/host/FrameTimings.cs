namespace FleetEngine;

/// <summary>Timings of the last 16 drawn frames.</summary>
public static class FrameTimings
{
    private static readonly FrameTiming[] ring = new FrameTiming[16];
    private static int drawn;

    /// <summary>Copies the latest timings, newest first, and returns their number.</summary>
    public static int GetLatest(Span<FrameTiming> timings)
    {
        var count = Math.Min(timings.Length, Math.Min(drawn, ring.Length));
        for (var i = 0; i < count; i++)
        {
            timings[i] = ring[(drawn - 1 - i) % ring.Length];
        }

        return count;
    }

    internal static void Add(FrameTiming timing) => ring[drawn++ % ring.Length] = timing;

    internal static void Reset() => drawn = 0;
}
