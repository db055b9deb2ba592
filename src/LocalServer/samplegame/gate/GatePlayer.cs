using Orv;

namespace FleetClient.LocalServer;

/// <summary>Player to whom a session belongs after the login. The player's unit on the map has the same id.</summary>
internal sealed class GatePlayer : Entity
{
    public long PlayerId { get; set; }
}
