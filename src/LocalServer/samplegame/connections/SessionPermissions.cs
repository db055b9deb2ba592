using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// Message types that a session may send to a public server. Any other message closes the session. Without this component,
/// all messages are forbidden.
/// </summary>
internal sealed class SessionPermissions : Entity
{
    /// <summary>
    /// Maximum number of bytes per second: far more than a player needs, but too few to overload the shared connection to
    /// the map server.
    /// </summary>
    private const int MaxBytesPerSecond = 100_000;

    /// <summary>Minimum size that is counted per packet, because small packets need as much work as larger ones.</summary>
    private const int MinCountedSize = 1000;

    private long second;
    private long receivedBytes;

    /// <summary>
    /// Message types that the session may send. A base type or interface allows all types derived from it.
    /// </summary>
    public Type[] AllowedMessages { get; set; } = [];

    public bool IsAllowed(Type messageType) =>
        Array.Exists(AllowedMessages, allowedType => allowedType.IsAssignableFrom(messageType));

    /// <summary>Counts a packet. Returns false if the session has exceeded its limit.</summary>
    public bool Count(long length)
    {
        var currentSecond = TimeHelper.ClientNow() / 1000;
        (second, receivedBytes) = (currentSecond, currentSecond == second ? receivedBytes : 0);
        receivedBytes += Math.Max(length, MinCountedSize);
        return receivedBytes <= MaxBytesPerSecond;
    }
}
