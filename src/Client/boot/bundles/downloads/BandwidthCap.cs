namespace vorpack;

/// <summary>Slows a reader down to so many bytes in each second.</summary>
internal sealed class BandwidthCap(TimeProvider clock)
{
    /// <summary>Milliseconds, like the next.</summary>
    private const double ShortestPause = 1;
    private const double LongestPause = 33;

    private static readonly TimeSpan Window = TimeSpan.FromSeconds(1);

    private long windowStart = clock.GetTimestamp();
    private long bandWidth;

    /// <summary>Counts what was read, then waits for the next second when this one's share is used up.</summary>
    /// <param name="limit">Bytes in a second; 0 for as many as come.</param>
    public async ValueTask CountAsync(int bytes, long limit, CancellationToken stop)
    {
        bandWidth += bytes;
        while (clock.GetElapsedTime(windowStart) is var elapsed && elapsed < Window)
        {
            if (limit <= 0 || bandWidth < limit)
            {
                return;
            }

            var pause = Math.Clamp((Window - elapsed).TotalMilliseconds, ShortestPause, LongestPause);
            await Task.Delay(TimeSpan.FromMilliseconds(pause), clock, stop);
        }

        windowStart = clock.GetTimestamp();
        bandWidth = 0;
    }
}
