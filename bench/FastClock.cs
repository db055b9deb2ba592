namespace FleetClient.Bench;

/// <summary>Jumps a second at every look, so that no second runs out of ids.</summary>
internal sealed class FastClock : TimeProvider
{
    private DateTimeOffset now = DateTimeOffset.UtcNow;

    public override DateTimeOffset GetUtcNow() => now = now.AddSeconds(1);
}
