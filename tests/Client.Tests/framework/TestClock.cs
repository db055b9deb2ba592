namespace FleetClient.Tests.Framework;

/// <summary>A wall clock that stands still until it is told to move.</summary>
internal sealed class TestClock : TimeProvider
{
    /// <summary>Far east of Greenwich, where a day and a year begin early.</summary>
    public override TimeZoneInfo LocalTimeZone { get; } =
        TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.FromHours(14), null, null);

    public DateTimeOffset Now { get; set; } = new(2024, 6, 1, 0, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Now;

    public void Advance(long ms) => Now = Now.AddMilliseconds(ms);
}
