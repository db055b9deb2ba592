using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// What a session may say at a server that strangers can reach. Anything else ends it, and without these it may say
/// nothing.
/// </summary>
internal sealed class SessionRights : Entity
{
    /// <summary>Classes of messages, or what they have in common.</summary>
    public Type[] Allowed { get; set; } = [];

    public bool Allow(Type message) => Array.Exists(Allowed, one => one.IsAssignableFrom(message));
}
