namespace FleetClient.LocalServer;

/// <summary>Deterministic clock that only advances with the frames.</summary>
internal sealed class SteppedTimeProvider : TimeProvider
{
    private DateTimeOffset now = new(2200, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Advances to the next midnight. Never goes back, because generated ids contain the time in seconds.</summary>
    public void Restart() => now = new DateTimeOffset(now.Date, TimeSpan.Zero).AddDays(1);

    public void Advance(double seconds) => now = now.AddSeconds(seconds);

    public override DateTimeOffset GetUtcNow() => now;
}
