namespace FleetClient.Tests.Framework;

/// <summary>Fake clock that only tests advance.</summary>
internal sealed class TestClock : TimeProvider
{
    /// <summary>UTC+14, so that errors with local dates and years show up.</summary>
    public override TimeZoneInfo LocalTimeZone { get; } =
        TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.FromHours(14), null, null);

    public DateTimeOffset Now { get; set; } = new(2024, 6, 1, 0, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Now;

    public void Advance(long milliseconds) => Now = Now.AddMilliseconds(milliseconds);
}
