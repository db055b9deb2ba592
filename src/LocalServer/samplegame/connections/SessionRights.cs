using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// What a session may say at a server that strangers can reach. Anything else ends it, and without these it may say
/// nothing.
/// </summary>
internal sealed class SessionRights : Entity
{
    /// <summary>
    /// Far more than a player has to say, and far less than it takes to fill the line to the map, which all players share.
    /// </summary>
    private const int MostInASecond = 100_000;

    /// <summary>Short packets cost as much work as these.</summary>
    private const int LeastCounted = 1000;

    private long second;
    private long said;

    /// <summary>Classes of messages, or what they have in common.</summary>
    public Type[] Allowed { get; set; } = [];

    public bool Allow(Type message) => Array.Exists(Allowed, one => one.IsAssignableFrom(message));

    /// <summary>Counts a packet, and answers whether the session has sent no more than it may by now.</summary>
    public bool Count(long length)
    {
        var now = TimeHelper.ClientNow() / 1000;
        (second, said) = (now, now == second ? said : 0);
        said += Math.Max(length, LeastCounted);
        return said <= MostInASecond;
    }
}
