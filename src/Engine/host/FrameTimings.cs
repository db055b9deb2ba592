namespace FleetEngine;

/// <summary>Timings of the last 16 drawn frames.</summary>
public static class FrameTimings
{
    private static readonly FrameTiming[] ring = new FrameTiming[16];
    private static int drawnFrameCount;

    /// <summary>Copies the latest timings, newest first, and returns their number.</summary>
    public static int GetLatest(Span<FrameTiming> timings)
    {
        var count = Math.Min(timings.Length, Math.Min(drawnFrameCount, ring.Length));
        for (var i = 0; i < count; i++)
        {
            timings[i] = ring[(drawnFrameCount - 1 - i) % ring.Length];
        }

        return count;
    }

    internal static void Add(FrameTiming timing) => ring[drawnFrameCount++ % ring.Length] = timing;

    internal static void Reset() => drawnFrameCount = 0;
}
