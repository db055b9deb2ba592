namespace FleetClient.Bench;

/// <summary>
/// Clock that advances by a second each time it is read. Entity ids are limited per second, so a real clock would run out
/// of them.
/// </summary>
internal sealed class FastClock : TimeProvider
{
    private DateTimeOffset currentTime = DateTimeOffset.UtcNow;

    public override DateTimeOffset GetUtcNow() => currentTime = currentTime.AddSeconds(1);
}
