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
    private const int LoadingTimeout = 120_000;

    /// <summary>
    /// Minimum delay of the result in milliseconds, so that the last hits arrive before it. They use a different channel.
    /// </summary>
    private const int ResultDelay = 300;

    /// <summary>Milliseconds after which a fight ends if both players are disconnected.</summary>
    private const int ReconnectTimeout = 10_000;

    /// <summary>Longest step of the clock in milliseconds, so that standby doesn't use up the time of the fight.</summary>
    private const int MaxClockStep = 5_000;

    private readonly Side[] sides;
    private readonly S2CFightEnter fight;
    private readonly Func<Match, Referee> getReferee;
    private readonly FightTime clock = new();
    private readonly HashSet<long> leftPlayers = [];

    /// <summary>Positions of the ships before the fight. Contains the last position of each.</summary>
    private readonly S2CFightEmbattle shipPositions = new();
    private Referee? referee;

    /// <summary>Server time at which <see cref="Clock"/> was last read.</summary>
    private long clockTime = GameServer.Now;

    /// <summary>Time of <see cref="Clock"/> at which at least one player was last in the fight.</summary>
    private long lastSeenTime;

    /// <summary>Last step that both clients have finished.</summary>
    private int completedStep;
    private C2SFightOver? result;
    private long resultTime;

    /// <summary>Replay written by the referee.</summary>
    private byte[]? replay;

    /// <param name="getReferee">Returns a referee that sends its messages to <see cref="HandleRefereeMessage"/>.</param>
    public Match(Side[] sides, S2CFightEnter fight, Func<Match, Referee> getReferee)
    {
        (this.sides, this.fight, this.getReferee) = (sides, fight, getReferee);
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
            clock.currentTime += Math.Min(now - clockTime, MaxClockStep);
            clockTime = now;
            if (completedStep < ProtoIdDefine.FIGHT_PREPARED)
            {
                clock.readyEndTime = clock.currentTime + PrepareTime;
            }

            return clock;
        }
    }

    private bool IsFighting => clock.startTime > 0;

    public bool HasPlayer(Player player) => Array.Exists(sides, side => side.AccountId == player.AccountId);

    /// <summary>Sends the opponent's profile and ships to a player.</summary>
    public void SendOpponent(Player player)
    {
        var opponent = FindSide(player, isOpponent: true);
        Arena.SendOpponent(
            opponent.GetOrLoadPlayer(), player, fight.ship.Where(ship => ship.@base!.ownerId == opponent.AccountId));
    }

    /// <summary>Data that the player's client needs to enter the battle or return to it.</summary>
    public S2CFightEnter EnterBattle(Player player, string host, int port)
    {
        var side = FindSide(player);
        (side.CompletedStep, side.IsReturning, fight.reenter) = (0, IsFighting, IsFighting);
        if (IsFighting)
        {
            ReassignControl();
        }

        (fight.kcpHost, fight.kcpPort, fight.kcpConv) = (host, port, side.OpenChannel(player));
        return fight;
    }

    /// <summary>Call when a client has finished a step: FIGHT_RES_LOADED, FIGHT_PREPARED or FIGHT_READY.</summary>
    public void CompleteStep(Player player, int step)
    {
        var side = FindSide(player);
        side.CompletedStep = step;
        if (step <= completedStep)
        {
            // The match has already passed this step, so only this client has to catch up.
            SendNextStep(step, side);
        }
        else if (Array.TrueForAll(sides, other => other.CompletedStep >= step))
        {
            completedStep = step;
            if (step == ProtoIdDefine.FIGHT_PREPARED)
            {
                clock.readyEndTime = Clock.currentTime + PrepareTime;
            }

            SendNextStep(step, sides);
            if (step == ProtoIdDefine.FIGHT_READY && referee is null)
            {
                StartFight();
            }
        }
    }

    /// <summary>Confirms the positions of a player's ships, and sends them to the opponent.</summary>
    public void PlaceShips(Player player, C2SFightEmbattle request)
    {
        request.ship.RemoveAll(position => !fight.ship.Exists(ship =>
            ship.@base!.entityId == position.entityId && ship.@base.ownerId == player.AccountId));
        if (!IsFighting)
        {
            shipPositions.ship.AddRange(request.ship);
            Push(ProtoIdDefine.FIGHT_EMBATTLE, new S2CFightEmbattle { ship = request.ship });
        }
    }

    /// <summary>Passes a client's request to the referee. A player who retreats before the fight has lost it.</summary>
    public void ForwardToReferee<T>(Player player, int protoId, T request)
    {
        if (IsFighting)
        {
            referee?.Send(player.AccountId, protoId, request);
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

    public void SendChat(Player player, string content) => FindSide(player, isOpponent: true).Push(
        ProtoIdDefine.ONLINE_ARENA_CHAT, new S2COnlineArenaChat { sendRoleId = player.AccountId, content = content });

    private Side FindSide(Player player, bool isOpponent = false) =>
        Array.Find(sides, side => side.AccountId == player.AccountId != isOpponent)!;

    /// <summary>Sends the message that follows a step.</summary>
    private void SendNextStep(int step, params Side[] receivers)
    {
        foreach (var side in receivers)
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
