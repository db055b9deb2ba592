using PB;

namespace FleetClient.LocalServer;

/// <summary>One of the two players of a match. The session may be another one after a while, or none.</summary>
internal sealed class Side(GameServer server, long accountId)
{
    /// <summary>Milliseconds for a player whose line is lost to come back.</summary>
    private const int Patience = 60_000;

    /// <summary>The battle channel; 0 before the player has entered.</summary>
    private int channel;

    private long lastSeen = GameServer.Now;

    public long AccountId => accountId;

    public Player? Player => server.Players.Find(accountId);

    /// <inheritdoc cref="Players.Visit"/>
    public Player Visit() => server.Players.Visit(accountId);

    public bool IsAway => Player?.Line is null;

    /// <summary>
    /// To be called once a second. Answers whether the player has left for good: has logged out, or been away for long.
    /// </summary>
    public bool LookForPlayer()
    {
        lastSeen = IsAway ? lastSeen : GameServer.Now;
        return Player is null || GameServer.Now - lastSeen > Patience;
    }

    /// <summary>How far the client has come, as the last message that told so.</summary>
    public int Reached { get; set; }

    /// <summary>Opens a channel in the place of the one before, and returns its number.</summary>
    public int OpenChannel(Player player)
    {
        Leave();
        return channel = server.Kcp.Open(player);
    }

    /// <summary>Sends what has to arrive.</summary>
    public void Push<T>(int protoId, T message) => Player?.Push(protoId, message);

    /// <summary>Sends what is soon outdated, the quick way while there is one.</summary>
    public void Hurry(int protoId, byte[] body)
    {
        if (!server.Kcp.TryPush(channel, protoId, body))
        {
            Player?.PushBytes(protoId, body);
        }
    }

    /// <summary>Moves the player's points, whether or not there is a session, and keeps them.</summary>
    public OnlineArenaFightResult Settle(BattleResultTypeEnum result)
    {
        var player = Visit();
        var settled = Arena.Settle(player, result);
        Tasks.Count(player, ProtoIdDefine.FIGHT_OVER);
        if (IsAway)
        {
            Arena.TellLater(player, settled);
        }

        return player.Save() ? settled : Arena.Describe(player, result, 0);
    }

    /// <summary>Has the player told of the fight, with a record in which he sees himself on his own side.</summary>
    public void Report(byte[] record, S2CFightOver result) => Task.Run(() =>
    {
        var battle = ProtobufNetUtil.Decode<LogData>(record);
        battle.overBytes = ProtobufNetUtil.Serialize(result);
        server.Matches.HearOfBattle?.Invoke(new BattleNews { Player = accountId, Battle = battle, IsKept = true });
    });

    /// <summary>Notes that the player is in a fight, or that it has ended without a result.</summary>
    public void Note(bool isFighting)
    {
        var player = Visit();
        Arena.Note(player, isFighting);
        player.Save();
    }

    public void Leave() => server.Kcp.Close(channel);
}
