namespace FleetClient.Tests.Framework;

/// <summary>A wall clock that stands still until it is told to move.</summary>
internal sealed class TestClock : TimeProvider
{
    public DateTimeOffset Now { get; set; } = new(2024, 6, 1, 0, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Now;

    public void Advance(long ms) => Now = Now.AddMilliseconds(ms);
}
