namespace vorpack;

/// <summary>Limits the download speed by pausing the reader.</summary>
internal sealed class BandwidthCap(TimeProvider clock)
{
    /// <summary>Shortest and longest wait between two checks of the limit, in milliseconds.</summary>
    private const double ShortestPause = 1;
    private const double LongestPause = 33;

    private static readonly TimeSpan window = TimeSpan.FromSeconds(1);

    private long windowStart = clock.GetTimestamp();
    private long bandWidth;

    /// <summary>Counts received bytes. If the limit for this second is reached, waits until the next second.</summary>
    /// <param name="limit">Bytes per second; 0 for unlimited.</param>
    public async ValueTask CountAsync(int bytes, long limit, CancellationToken stop)
    {
        bandWidth += bytes;
        while (clock.GetElapsedTime(windowStart) is var elapsed && elapsed < window)
        {
            if (limit <= 0 || bandWidth < limit)
            {
                return;
            }

            var pause = Math.Clamp((window - elapsed).TotalMilliseconds, ShortestPause, LongestPause);
            await Task.Delay(TimeSpan.FromMilliseconds(pause), clock, stop);
        }

        windowStart = clock.GetTimestamp();
        bandWidth = 0;
    }
}
