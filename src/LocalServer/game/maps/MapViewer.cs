namespace FleetClient.LocalServer;

/// <summary>
/// A player who looks at a map. What happens while the client still builds it is kept back, in its order, until the map
/// stands. Whoever was away for a while gets the map anew, rather than all that was missed. Looking at one map ends
/// looking at any other, however the player came to leave that.
/// </summary>
/// <param name="enter">Sends the whole map to a client that has it open.</param>
internal sealed class MapViewer(GameServer server, long accountId, Action<Player> enter)
{
    /// <summary>News beyond which the map itself is shorter.</summary>
    private const int MostKept = 500;

    private readonly List<(int ProtoId, byte[] Body)> kept = [];
    private Player? session;
    private bool isBuilding;
    private bool isBehind;

    public long AccountId => accountId;

    /// <summary>The session that looks on, also while its line is broken; none when nobody does.</summary>
    public Player? Looking => session is not null && server.Players.Find(accountId) == session
        && session.Get<Sight>().Map == this ? session : null;

    /// <summary>The player has got the map and builds it, unless it stands: then he has it all the same.</summary>
    public void Enter(Player player) => Look(player, Looking != player || isBuilding);

    /// <summary>The player has got everything there is to know.</summary>
    public void Look(Player player, bool isBuilding)
    {
        (session, this.isBuilding, isBehind) = (player, isBuilding, false);
        player.Get<Sight>().Map = this;
        kept.Clear();
    }

    /// <summary>The player's map stands.</summary>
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

        isBehind |= player.Line is null || kept.Count == MostKept;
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

    /// <summary>Once a second: catches up with those who are back.</summary>
    public void Tick()
    {
        session = Looking; // nobody holds on to one that has ended
        if (isBehind && session is { Line: not null } player)
        {
            isBehind = false;
            enter(player);
        }
    }

    /// <summary>What a session looks at.</summary>
    private sealed class Sight
    {
        public MapViewer? Map;
    }
}
