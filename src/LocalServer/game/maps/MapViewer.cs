namespace FleetClient.LocalServer;

/// <summary>
/// A player who views a map. Map events are queued while the client builds the map, and sent in order when it is ready. A
/// player who was disconnected gets the whole map again instead of the missed events. Opening a map closes every other one,
/// no matter how the player left that.
/// </summary>
/// <param name="enter">Sends the whole map to a client that already has it open.</param>
internal sealed class MapViewer(GameServer server, long accountId, Action<Player> enter)
{
    /// <summary>Maximum number of queued events. Beyond that, the whole map is shorter.</summary>
    private const int MostKept = 500;

    private readonly List<(int ProtoId, byte[] Body)> kept = [];
    private Player? session;
    private bool isBuilding;
    private bool isBehind;

    public long AccountId => accountId;

    /// <summary>Session that views this map, even while disconnected; null if there is none.</summary>
    public Player? Looking => session is not null && server.Players.Find(accountId) == session
        && session.Get<Sight>().Map == this ? session : null;

    /// <summary>
    /// Call when the player gets the map. Queues events until the client has built it, unless the client
    /// already has it open.
    /// </summary>
    public void Enter(Player player) => Look(player, Looking != player || isBuilding);

    /// <summary>Call when the player gets the complete current state. Discards queued events.</summary>
    public void Look(Player player, bool isBuilding)
    {
        (session, this.isBuilding, isBehind) = (player, isBuilding, false);
        player.Get<Sight>().Map = this;
        kept.Clear();
    }

    /// <summary>Call when the client has built the map. Sends the queued events.</summary>
    public void Stand()
    {
        isBuilding = false;
        kept.ForEach(news => Looking?.PushBytes(news.ProtoId, news.Body));
        kept.Clear();
    }

    public void Leave()
    {
        session = null;
        kept.Clear();
    }

    public void Tell(int protoId, byte[] body)
    {
        if (Looking is not { } player)
        {
            return;
        }

        isBehind |= player.Connection is null || kept.Count == MostKept;
        if (isBehind)
        {
            kept.Clear();
        }
        else if (isBuilding)
        {
            kept.Add((protoId, body));
        }
        else
        {
            player.PushBytes(protoId, body);
        }
    }

    /// <summary>Call once a second. Sends the whole map to a player who has reconnected.</summary>
    public void Tick()
    {
        session = Looking; // releases a session that has ended
        if (isBehind && session is { Connection: not null } player)
        {
            isBehind = false;
            enter(player);
        }
    }

    /// <summary>Stores in a player's session which map the player views.</summary>
    private sealed class Sight
    {
        public MapViewer? Map;
    }
}
