using System.Diagnostics;

namespace FleetClient;

/// <summary>Stopwatch that doesn't allocate memory.</summary>
public readonly struct ValueStopwatch
{
    /// <summary>Factor to convert timestamps to ticks of 100 ns.</summary>
    private static readonly double TimestampToTicks = (double)TimeSpan.TicksPerSecond / Stopwatch.Frequency;

    private readonly long startTimestamp;

    private ValueStopwatch(long startTimestamp) => this.startTimestamp = startTimestamp;

    public bool IsActive => startTimestamp != 0;

    public static ValueStopwatch StartNew() => new(Stopwatch.GetTimestamp());

    /// <summary>Returns the time since the stopwatch was started.</summary>
    /// <exception cref="InvalidOperationException">The stopwatch was never started.</exception>
    public TimeSpan GetElapsedTime() => IsActive
        ? new TimeSpan((long)(TimestampToTicks * (Stopwatch.GetTimestamp() - startTimestamp)))
        : throw new InvalidOperationException(
            "An uninitialized, or 'default', ValueStopwatch cannot be used to get elapsed time.");
}
