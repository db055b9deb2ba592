/*
 * Sends nine chunks of 500 bytes through one BandwidthLimiter and checks how much time it waited
 * in total. InstantClock replaces real time: each timer the limiter starts moves the clock forward
 * and fires at once, so the test takes no real seconds.
 */
using vorpack;

namespace FleetClient.Tests;

public sealed class BandwidthLimiterTests
{
    /// <summary>
    /// At 1000 bytes per second two chunks fit into a second, so nine chunks need four waits. At
    /// 2500 five fit, and the other four need just one wait. A cap of 0 means no limit.
    /// </summary>
    [Theory]
    [InlineData(1000, 4)]
    [InlineData(2500, 1)]
    [InlineData(0, 0)]
    public async Task BandwidthCapLimitsBytesPerSecond(long bytesPerSecond, int expectedSeconds)
    {
        var clock = new InstantClock();
        var cap = new BandwidthLimiter(clock);
        for (var i = 0; i < 9; i++)
        {
            await cap.ThrottleAsync(500, bytesPerSecond, CancellationToken.None);
        }

        Assert.Equal(expectedSeconds, clock.Now.TotalSeconds, 0.01);
    }

    /// <summary>Fake clock: every wait ends at once and advances the time by its duration.</summary>
    private sealed class InstantClock : TimeProvider
    {
        public TimeSpan Now { get; private set; }

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => Now.Ticks;

        /// <summary>
        /// The time moves before the callback runs, so the code that resumes already sees the later
        /// time. The returned timer has an infinite due time and doesn't fire again.
        /// </summary>
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            Now += dueTime;
            callback(state);
            return System.CreateTimer(callback, state, Timeout.InfiniteTimeSpan, period);
        }
    }
}
