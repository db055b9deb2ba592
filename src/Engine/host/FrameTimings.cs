namespace FleetEngine;

/// <summary>Timings of the last 16 drawn frames.</summary>
public static class FrameTimings
{
    private static readonly FrameTiming[] Ring = new FrameTiming[16];
    private static int drawn;

    /// <summary>Copies the latest timings, newest first, and returns their number.</summary>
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
