namespace vorpack;

/// <summary>Slows a reader down to so many bytes in each second.</summary>
internal sealed class BandwidthCap(TimeProvider clock)
{
    private static readonly TimeSpan Window = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan ShortestPause = TimeSpan.FromMilliseconds(1);
    private static readonly TimeSpan LongestPause = TimeSpan.FromMilliseconds(33);

    private long windowStart = clock.GetTimestamp();
    private long _bandWidth;

    /// <summary>Counts what was read, then waits for the next second when this one's share is used up.</summary>
    /// <param name="limit">Bytes in a second; 0 for as many as come.</param>
    public async ValueTask CountAsync(int bytes, long limit, CancellationToken stop)
    {
        _bandWidth += bytes;
        while (clock.GetElapsedTime(windowStart) is var elapsed && elapsed < Window)
        {
            if (limit <= 0 || _bandWidth < limit)
            {
                return;
            }

            var pause = Window - elapsed;
            await Task.Delay(pause < ShortestPause ? ShortestPause : pause > LongestPause ? LongestPause : pause, clock, stop);
        }

        windowStart = clock.GetTimestamp();
        _bandWidth = 0;
    }
}
