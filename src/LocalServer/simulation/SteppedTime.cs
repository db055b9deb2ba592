namespace FleetClient.LocalServer;

/// <summary>The time of day for runs that have to repeat: it moves on by frames alone.</summary>
internal sealed class SteppedTime : TimeProvider
{
    private DateTimeOffset now = new(2200, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Goes on to the next midnight: ids hold the second that they were made in, and never go back.</summary>
    public void Restart() => now = new DateTimeOffset(now.Date, TimeSpan.Zero).AddDays(1);

    public void Step(double seconds) => now = now.AddSeconds(seconds);

    public override DateTimeOffset GetUtcNow() => now;
}
