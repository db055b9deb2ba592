namespace FleetClient.Bench;

/// <summary>
/// Clock that advances by a second each time it is read. Entity ids are limited per second, so a real clock would run out
/// of them.
/// </summary>
internal sealed class FastClock : TimeProvider
{
    private DateTimeOffset now = DateTimeOffset.UtcNow;

    public override DateTimeOffset GetUtcNow() => now = now.AddSeconds(1);
}
