using PB;

namespace FleetClient;

/// <summary>
/// Size limits for replays. Larger data can't come from a real battle, and would exhaust the memory or never end.
/// </summary>
public static class RecordLimits
{
    /// <summary>Maximum uncompressed size in bytes. An hour of battle takes about 30 million.</summary>
    public const int MaxBytes = 256 << 20;

    /// <summary>Maximum frame number: a whole day at 30 frames per second.</summary>
    private const int MaxFrames = 24 * 60 * 60 * 30;

    /// <exception cref="InvalidDataException">The replay exceeds the limits.</exception>
    public static void Check(LogData? logData)
    {
        if (logData?.frame.Find(static frame => frame.index is < 0 or > MaxFrames) is { } frame)
        {
            throw new InvalidDataException($"The frame index {frame.index} is out of range.");
        }
    }
}
