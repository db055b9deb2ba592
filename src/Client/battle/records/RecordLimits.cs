using PB;

namespace FleetClient;

/// <summary>What no battle leaves behind. Such a record would fill the memory or never come to its end.</summary>
public static class RecordLimits
{
    /// <summary>Unpacked bytes. An hour of battle takes some 30 million.</summary>
    public const int Bytes = 256 << 20;

    /// <summary>The number of the last frame, after a whole day.</summary>
    private const int Frames = 24 * 60 * 60 * 30;

    /// <exception cref="InvalidDataException">The record can't come from a battle.</exception>
    public static void Check(LogData? record)
    {
        if (record?.frame.Find(static frame => frame.index is < 0 or > Frames) is { } frame)
        {
            throw new InvalidDataException($"No battle has a frame {frame.index}.");
        }
    }
}
