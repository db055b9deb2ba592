namespace FleetEngine;

/// <summary>The timings of the last drawn frames.</summary>
public static class FrameTimings
{
    private static readonly FrameTiming[] Ring = new FrameTiming[16];
    private static int drawn;

    /// <summary>Fills in the latest timings, youngest first, and tells how many there were.</summary>
    public static int GetLatest(Span<FrameTiming> timings)
    {
        var count = Math.Min(timings.Length, Math.Min(drawn, Ring.Length));
        for (var i = 0; i < count; i++)
        {
            timings[i] = Ring[(drawn - 1 - i) % Ring.Length];
        }

        return count;
    }

    internal static void Add(FrameTiming timing) => Ring[drawn++ % Ring.Length] = timing;

    internal static void Reset() => drawn = 0;
}
