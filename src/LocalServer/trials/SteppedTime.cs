namespace FleetClient.LocalServer;

/// <summary>The time of day for runs that have to repeat: it moves on by frames alone.</summary>
internal sealed class SteppedTime : TimeProvider
{
    private static readonly DateTimeOffset start = new(2200, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private DateTimeOffset now = start;

    public void Restart() => now = start;

    public void Step(double seconds) => now = now.AddSeconds(seconds);

    public override DateTimeOffset GetUtcNow() => now;
}
