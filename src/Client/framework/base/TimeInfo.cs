namespace Orv;

/// <summary>
/// The framework's clocks, in milliseconds since 1970-01-01 UTC. The frame time stands still within a logic step, so
/// that everything made in one step shares one time stamp.
/// </summary>
public sealed class TimeInfo : IDisposable
{
    private static readonly DateTime dt1970 = new(1970, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private static TimeInfo? instance;

    private int timeZone;
    private DateTime dt = dt1970;

    private TimeInfo() => FrameTime = ClientNow();

    public static TimeInfo Instance => instance ??= new TimeInfo();

    /// <summary>Where the time comes from. Tests and tools put their own in.</summary>
    public static TimeProvider Source { get; set; } = TimeProvider.System;

    /// <summary>The local clock as the current logic step began.</summary>
    public long FrameTime { get; private set; }

    /// <summary>Server clock minus local clock. Nothing in the game moves it from 0.</summary>
    public long ServerMinusClientTime { get; set; }

    /// <summary>Hours added by <see cref="ToDateTime"/> and taken off by <see cref="Transition"/>.</summary>
    public int TimeZone
    {
        get => timeZone;
        set
        {
            timeZone = value;
            dt = dt1970.AddHours(value);
        }
    }

    public long ClientNow() => (Source.GetUtcNow().Ticks - dt1970.Ticks) / TimeSpan.TicksPerMillisecond;

    public long ServerNow() => ClientNow() + ServerMinusClientTime;

    public long ClientFrameTime() => FrameTime;

    public long ServerFrameTime() => FrameTime + ServerMinusClientTime;

    public DateTime ToDateTime(long ms) => dt.AddTicks(ms * TimeSpan.TicksPerMillisecond);

    public long Transition(DateTime d) => (d.Ticks - dt.Ticks) / TimeSpan.TicksPerMillisecond;

    /// <summary>Takes the frame time. Called as every logic step begins.</summary>
    public void FixedUpdate() => FrameTime = ClientNow();

    public void Dispose() => instance = null;
}
