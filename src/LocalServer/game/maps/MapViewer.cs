namespace FleetClient.LocalServer;

/// <summary>
/// A player who views a map. Map events are queued while the client builds the map, and sent in order when it is ready. A
/// player who was disconnected gets the whole map again instead of the missed events. Opening a map closes every other one,
/// no matter how the player left that.
/// </summary>
/// <param name="sendMap">Sends the whole map to a client that already has it open.</param>
internal sealed class MapViewer(GameServer server, long accountId, Action<Player> sendMap)
{
    /// <summary>Maximum number of queued events. Beyond that, the whole map is shorter.</summary>
    private const int MaxQueuedEvents = 500;

    private readonly List<(int ProtoId, byte[] Body)> queuedEvents = [];
    private Player? session;
    private bool isBuilding;
    private bool isOutdated;

    public long AccountId => accountId;

    /// <summary>Session that views this map, even while disconnected; null if there is none.</summary>
    public Player? Session => session is not null && server.Players.Find(accountId) == session
        && session.Get<ViewedMap>().Map == this ? session : null;

    /// <summary>
    /// Call when the player gets the map. Queues events until the client has built it, unless the client
    /// already has it open.
    /// </summary>
    public void OpenMap(Player player) => Reset(player, Session != player || isBuilding);

    /// <summary>Call when the player gets the complete current state. Discards queued events.</summary>
    public void Reset(Player player, bool isBuilding)
    {
        (session, this.isBuilding, isOutdated) = (player, isBuilding, false);
        player.Get<ViewedMap>().Map = this;
        queuedEvents.Clear();
    }

    /// <summary>Call when the client has built the map. Sends the queued events.</summary>
    public void OnMapBuilt()
    {
        isBuilding = false;
        queuedEvents.ForEach(message => Session?.PushBytes(message.ProtoId, message.Body));
        queuedEvents.Clear();
    }

    public void CloseMap()
    {
        session = null;
        queuedEvents.Clear();
    }

    public void Send(int protoId, byte[] body)
    {
        if (Session is not { } player)
        {
            return;
        }

        isOutdated |= player.Connection is null || queuedEvents.Count == MaxQueuedEvents;
        if (isOutdated)
        {
            queuedEvents.Clear();
        }
        else if (isBuilding)
        {
            queuedEvents.Add((protoId, body));
        }
        else
        {
            player.PushBytes(protoId, body);
        }
    }

    /// <summary>Call once a second. Sends the whole map to a player who has reconnected.</summary>
    public void Tick()
    {
        session = Session; // releases a session that has ended
        if (isOutdated && session is { Connection: not null } player)
        {
            isOutdated = false;
            sendMap(player);
        }
    }

    /// <summary>Stores in a player's session which map the player views.</summary>
    private sealed class ViewedMap
    {
        public MapViewer? Map;
    }
}
