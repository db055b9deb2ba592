namespace vorpack;

/// <summary>Limits the download speed by pausing the reader.</summary>
internal sealed class BandwidthLimiter(TimeProvider clock)
{
    /// <summary>Shortest and longest wait between two checks of the limit, in milliseconds.</summary>
    private const double MinPauseMilliseconds = 1;
    private const double MaxPauseMilliseconds = 33;

    private static readonly TimeSpan window = TimeSpan.FromSeconds(1);

    private long windowStart = clock.GetTimestamp();
    private long bytesInWindow;

    /// <summary>Counts received bytes. If the limit for this second is reached, waits until the next second.</summary>
    /// <param name="maxBytesPerSecond">Bytes per second; 0 for unlimited.</param>
    public async ValueTask ThrottleAsync(int byteCount, long maxBytesPerSecond, CancellationToken cancelToken)
    {
        bytesInWindow += byteCount;
        while (clock.GetElapsedTime(windowStart) is var elapsed && elapsed < window)
        {
            if (maxBytesPerSecond <= 0 || bytesInWindow < maxBytesPerSecond)
            {
                return;
            }

            var pause = Math.Clamp((window - elapsed).TotalMilliseconds, MinPauseMilliseconds, MaxPauseMilliseconds);
            await Task.Delay(TimeSpan.FromMilliseconds(pause), clock, cancelToken);
        }

        windowStart = clock.GetTimestamp();
        bytesInWindow = 0;
    }
}
