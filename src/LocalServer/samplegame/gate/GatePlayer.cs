using Orv;

namespace FleetClient.LocalServer;

/// <summary>Whose session it is, since it has shown a key. The player's unit on the map has the same id.</summary>
internal sealed class GatePlayer : Entity
{
    public long PlayerId { get; set; }
}
