using PB;

namespace FleetClient.LocalServer;

/// <summary>One of the two players of a match. Their session may be replaced or end during the match.</summary>
internal sealed class Side(GameServer server, long accountId)
{
    /// <summary>Milliseconds that a disconnected player has to return.</summary>
    private const int ReturnTimeout = 60_000;

    /// <summary>Milliseconds that a disconnected player has to return before the fight has started.</summary>
    private const int ReconnectTimeout = 5_000;

    /// <summary>Conversation id of the battle channel (KCP); 0 before the player has entered.</summary>
    private int conversationId;

    /// <summary>Time of the match's clock at which the player was last connected; 0 until the fight has started.</summary>
    private long lastSeenTime;

    /// <summary>The session whose client was last sent the battle.</summary>
    private Player? battleSession = server.Players.Find(accountId);

    public long AccountId => accountId;

    public Player? Player => server.Players.Find(accountId);

    /// <inheritdoc cref="Players.GetOrLoad"/>
    public Player GetOrLoadPlayer() => server.Players.GetOrLoad(accountId);

    /// <summary>Whether the client is disconnected, or has logged in again but hasn't asked for the battle yet.</summary>
    public bool IsAway => IsDisconnected || Player != battleSession;

    /// <summary>True if the player is away, but was still connected a moment ago and may return.</summary>
    /// <param name="now">Server time in milliseconds.</param>
    public bool IsReconnecting(long now) => IsAway && now - Player?.ConnectionTime < ReconnectTimeout;

    /// <summary>False while hits and other battle messages are on their way to the client.</summary>
    public bool IsUpToDate => IsAway || server.Kcp.IsIdle(conversationId);

    private bool IsDisconnected => Player?.Connection is null;

    /// <inheritdoc cref="KcpServer.TakeMessageLoss"/>
    public bool TakeMessageLoss() => server.Kcp.TakeMessageLoss(conversationId);

    /// <summary>
    /// Call once a second. Returns whether the player has left for good: has logged out, or was disconnected for too long.
    /// </summary>
    /// <param name="time">Time of the match's clock, which doesn't count standby.</param>
    public bool HasLeftForGood(long time)
    {
        lastSeenTime = IsDisconnected && lastSeenTime > 0 ? lastSeenTime : time;
        return Player is null || time - lastSeenTime > ReturnTimeout;
    }

    /// <summary>The last step that the client has finished, as a protocol id; 0 when it begins to load the battle.</summary>
    public int CompletedStep { get; set; }

    /// <summary>
    /// True while the client of a player who returned to the fight loads the battle, and can't control ships yet.
    /// </summary>
    public bool IsReturning { get; set; }

    /// <summary>Opens a battle channel in place of the previous one. Returns its conversation id.</summary>
    public int OpenChannel(Player player)
    {
        CloseConnection();
        battleSession = player;
        return conversationId = server.Kcp.Open(player);
    }

    /// <summary>Sends a message that must arrive.</summary>
    public void Push<T>(int protoId, T message) => Player?.Push(protoId, message);

    /// <summary>
    /// Sends a message that is soon outdated: over the faster battle channel if that is open, otherwise over TCP.
    /// </summary>
    public void SendFast(int protoId, byte[] body)
    {
        if (!server.Kcp.TryPush(conversationId, protoId, body))
        {
            Player?.PushBytes(protoId, body);
        }
    }

    /// <summary>
    /// Adds the player's new score and reward to the result of the fight, and saves them, even if the player is logged out.
    /// </summary>
    public void ApplyResult(S2CFightOver resultMessage)
    {
        var (player, result) = (GetOrLoadPlayer(), (BattleResultTypeEnum)resultMessage.winner);
        var arenaResult = Arena.UpdateScore(player, result);
        Tasks.CountAction(player, ProtoIdDefine.FIGHT_OVER);
        if (IsAway)
        {
            Arena.SaveLostPoints(player, arenaResult);
        }

        List<AwardItem> award = result == BattleResultTypeEnum.Victory ? Fights.GiveNewestMissionAward(player) : [];
        (resultMessage.arenaData, resultMessage.awardItem) =
            player.Save() ? (arenaResult, award) : (Arena.Describe(player, result, 0), []);
    }

    /// <summary>Reports the fight to the player, with a replay from the player's own point of view.</summary>
    public void SendReport(byte[] replay, S2CFightOver result) => Task.Run(() =>
    {
        var battleLog = ProtobufNetUtil.Decode<LogData>(replay);
        battleLog.overBytes = ProtobufNetUtil.Serialize(result);
        server.Matches.OnBattleEnded?.Invoke(new BattleNews { Player = accountId, Battle = battleLog, IsKept = true });
    });

    /// <summary>Records that the player has left the fight, which counts as lost at the next login.</summary>
    public void RecordLeaving()
    {
        var player = GetOrLoadPlayer();
        Arena.SetFighting(player, isFighting: true);
        player.Save();
    }

    public void CloseConnection() => server.Kcp.Close(conversationId);
}
