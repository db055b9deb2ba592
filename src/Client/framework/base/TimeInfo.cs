namespace Orv;

/// <summary>
/// Clocks of the framework, in milliseconds since 1970-01-01 UTC. The frame time doesn't change during a logic step, so
/// that everything created in a step has the same timestamp.
/// </summary>
public sealed class TimeInfo : IDisposable
{
    private static readonly DateTime unixEpoch = new(1970, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private static TimeInfo? instance;

    private int timeZone;
    private DateTime localEpoch = unixEpoch;

    private TimeInfo() => FrameTime = ClientNow();

    public static TimeInfo Instance => instance ??= new TimeInfo();

    /// <summary>Source of the time. Can be replaced by tests and tools.</summary>
    public static TimeProvider Source { get; set; } = TimeProvider.System;

    /// <summary>Local time at which the current logic step began.</summary>
    public long FrameTime { get; private set; }

    /// <summary>Difference between server time and local time in milliseconds. Always 0 in this game.</summary>
    public long ServerMinusClientTime { get; set; }

    /// <summary>Offset in hours that <see cref="ToDateTime"/> adds and <see cref="Transition"/> subtracts.</summary>
    public int TimeZone
    {
        get => timeZone;
        set
        {
            timeZone = value;
            localEpoch = unixEpoch.AddHours(value);
        }
    }

    public long ClientNow() => (Source.GetUtcNow().Ticks - unixEpoch.Ticks) / TimeSpan.TicksPerMillisecond;

    public long ServerNow() => ClientNow() + ServerMinusClientTime;

    public long ClientFrameTime() => FrameTime;

    public long ServerFrameTime() => FrameTime + ServerMinusClientTime;

    public DateTime ToDateTime(long milliseconds) => localEpoch.AddTicks(milliseconds * TimeSpan.TicksPerMillisecond);

    public long Transition(DateTime d) => (d.Ticks - localEpoch.Ticks) / TimeSpan.TicksPerMillisecond;

    /// <summary>Updates the frame time. Called at the start of every logic step.</summary>
    public void FixedUpdate() => FrameTime = ClientNow();

    public void Dispose() => instance = null;
}
