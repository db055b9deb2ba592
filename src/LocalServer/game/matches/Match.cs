using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// A battle between two players. Leads both clients through the steps of the battle, each when both have finished the
/// previous one. The referee, a simulation on the server, judges the fight. All calls need the server lock.
/// </summary>
internal sealed partial class Match
{
    private const int PrepareTime = 30_000;

    /// <summary>Maximum time for loading, in milliseconds, before the players position their ships.</summary>
    private const int Patience = 120_000;

    /// <summary>
    /// Minimum delay of the result in milliseconds, so that the last hits arrive before it. They use a different channel.
    /// </summary>
    private const int LastHitTime = 300;

    /// <summary>Milliseconds after which a fight ends if both players are disconnected.</summary>
    private const int ReturnTime = 10_000;

    /// <summary>Longest step of the clock in milliseconds, so that standby doesn't use up the time of the fight.</summary>
    private const int LongestStep = 5_000;

    private readonly Side[] sides;
    private readonly S2CFightEnter fight;
    private readonly Func<Match, Referee> callReferee;
    private readonly FightTime clock = new();
    private readonly HashSet<long> gone = [];

    /// <summary>Positions of the ships before the fight. Contains the last position of each.</summary>
    private readonly S2CFightEmbattle drawnUp = new();
    private Referee? referee;

    /// <summary>Server time at which <see cref="Clock"/> was last read.</summary>
    private long clockTime = GameServer.Now;

    /// <summary>Time of <see cref="Clock"/> at which at least one player was last in the fight.</summary>
    private long lastSeen;

    /// <summary>Last step that both clients have finished.</summary>
    private int stage;
    private C2SFightOver? result;
    private long resultTime;

    /// <summary>Replay written by the referee.</summary>
    private byte[]? record;

    /// <param name="callReferee">Returns a referee that sends its messages to <see cref="Hear"/>.</param>
    public Match(Side[] sides, S2CFightEnter fight, Func<Match, Referee> callReferee)
    {
        (this.sides, this.fight, this.callReferee) = (sides, fight, callReferee);
    }

    /// <summary>True if the match has ended and can be removed.</summary>
    public bool IsOver { get; private set; }

    /// <summary>
    /// Clock of the match, which starts before those of the clients. The preparation time starts when both clients are
    /// ready.
    /// </summary>
    public FightTime Clock
    {
        get
        {
            var now = GameServer.Now;
            clock.currentTime += Math.Min(now - clockTime, LongestStep);
            clockTime = now;
            if (stage < ProtoIdDefine.FIGHT_PREPARED)
            {
                clock.readyEndTime = clock.currentTime + PrepareTime;
            }

            return clock;
        }
    }

    private bool IsFighting => clock.startTime > 0;

    public bool Has(Player player) => Array.Exists(sides, side => side.AccountId == player.AccountId);

    /// <summary>Sends the opponent's profile and ships to a player.</summary>
    public void Introduce(Player player)
    {
        var rival = Find(player, isOther: true);
        Arena.Introduce(rival.Visit(), player, fight.ship.Where(ship => ship.@base!.ownerId == rival.AccountId));
    }

    /// <summary>Data that the player's client needs to enter the battle or return to it.</summary>
    public S2CFightEnter Enter(Player player, string host, int port)
    {
        var side = Find(player);
        (side.Reached, side.IsReturning, fight.reenter) = (0, IsFighting, IsFighting);
        if (IsFighting)
        {
            TellWhoIsAway();
        }

        (fight.kcpHost, fight.kcpPort, fight.kcpConv) = (host, port, side.OpenChannel(player));
        return fight;
    }

    /// <summary>Call when a client has finished a step: FIGHT_RES_LOADED, FIGHT_PREPARED or FIGHT_READY.</summary>
    public void Reach(Player player, int step)
    {
        var side = Find(player);
        side.Reached = step;
        if (step <= stage)
        {
            // The match has already passed this step, so only this client has to catch up.
            Lead(step, side);
        }
        else if (Array.TrueForAll(sides, other => other.Reached >= step))
        {
            stage = step;
            if (step == ProtoIdDefine.FIGHT_PREPARED)
            {
                clock.readyEndTime = Clock.currentTime + PrepareTime;
            }

            Lead(step, sides);
            if (step == ProtoIdDefine.FIGHT_READY && referee is null)
            {
                Begin();
            }
        }
    }

    /// <summary>Confirms the positions of a player's ships, and sends them to the opponent.</summary>
    public void DrawUp(Player player, C2SFightEmbattle request)
    {
        request.ship.RemoveAll(place => !fight.ship.Exists(ship =>
            ship.@base!.entityId == place.entityId && ship.@base.ownerId == player.AccountId));
        if (!IsFighting)
        {
            drawnUp.ship.AddRange(request.ship);
            Push(ProtoIdDefine.FIGHT_EMBATTLE, new S2CFightEmbattle { ship = request.ship });
        }
    }

    /// <summary>Passes a client's request to the referee. A player who retreats before the fight has lost it.</summary>
    public void Ask<T>(Player player, int protoId, T request)
    {
        if (IsFighting)
        {
            referee?.Ask(player.AccountId, protoId, request);
        }
        else if (request is C2SFightOperate
            {
                operate: [{ type: OperateType.Retreat or OperateType.ForceRetreat }, ..],
            })
        {
            GiveUp(player);
        }
    }

    public void GiveUp(Player player)
    {
        if (!IsFighting)
        {
            result ??= new C2SFightOver
            {
                winner = (int)(player.AccountId == sides[0].AccountId
                    ? BattleResultTypeEnum.Failure : BattleResultTypeEnum.Victory),
            };
        }
    }

    public void Talk(Player player, string content) => Find(player, isOther: true).Push(
        ProtoIdDefine.ONLINE_ARENA_CHAT, new S2COnlineArenaChat { sendRoleId = player.AccountId, content = content });

    private Side Find(Player player, bool isOther = false) =>
        Array.Find(sides, side => side.AccountId == player.AccountId != isOther)!;

    /// <summary>Sends the message that follows a step.</summary>
    private void Lead(int step, params Side[] those)
    {
        foreach (var side in those)
        {
            if (step == ProtoIdDefine.FIGHT_RES_LOADED)
            {
                side.Push(ProtoIdDefine.FIGHT_ALL_RES_LOADED, new S2CFightAllResLoaded());
            }
            else if (step == ProtoIdDefine.FIGHT_PREPARED)
            {
                side.Push(ProtoIdDefine.FIGHT_ALL_PREPARED, new S2CFightAllPrepared { fightTime = Clock });
            }
        }
    }
}
